/*
 * Composes the texts about captions and takes them apart again. Each pair of functions keeps to
 * one form, and displayLineFrom must be told which parts the sender put in front. Parts that don't
 * fit the form stay in the text instead of making the whole line fail.
 */
#include "network/CaptionMessages.h"

#include "network/IpAddress.h"

#include <array>

namespace {

constexpr QStringView timeForm = u"HH:mm:ss:zzz";
constexpr int timeLength = 12;

// In the order of EditWord.
constexpr std::array<QStringView, 3> editWords{u"undo", u"del", u"cls"};
constexpr std::array<QStringView, 3> editWordsAsLines{u"$undx$", u"$delx$", u"$clsx$"};

} // namespace

QString displayLineText(const DisplayLine &line)
{
    return (line.digit ? QString::number(*line.digit) : QString()) +
           (line.startTime ? line.startTime->toString(timeForm) + u',' : QString()) +
           (line.text.isEmpty() ? emptyLine.toString() : line.text);
}

DisplayLine displayLineFrom(const QString &text, bool hasDigit, bool hasStartTime)
{
    DisplayLine line{.text = text};
    if (hasDigit && !text.isEmpty() && text[0] >= u'0' && text[0] <= u'9') {
        line.digit = text[0].digitValue();
        line.text.remove(0, 1);
    }
    // The digit must be gone by now, or the comma would stand one place too far.
    // "309:05:03:007,abc" gives digit 3, then a comma at 12, the time 09:05:03:007 and the text
    // "abc".
    if (hasStartTime && line.text.indexOf(u',') == timeLength) {
        const QTime time = QTime::fromString(line.text.left(timeLength), timeForm.toString());
        if (time.isValid()) {
            line.startTime = time;
            line.text.remove(0, timeLength + 1);
        }
    }
    if (line.text == emptyLine)
        line.text.clear();
    return line;
}

QString editWordText(EditWord word, bool asDisplayLine)
{
    return (asDisplayLine ? editWordsAsLines : editWords).at(static_cast<size_t>(word)).toString();
}

std::optional<EditWord> editWordFrom(const QString &text, bool asDisplayLine)
{
    for (const EditWord word : {EditWord::Undo, EditWord::Del, EditWord::Cls}) {
        if (text == editWordText(word, asDisplayLine))
            return word;
    }
    return std::nullopt;
}

QString typedTextText(const TypedText &typed)
{
    return typed.address + u',' + typed.text;
}

TypedText typedTextFrom(const QString &text)
{
    // Only the first comma separates; later ones belong to what was typed.
    return {plainAddress(text.section(u',', 0, 0)), text.section(u',', 1)};
}

QString leaveText(const QString &address, const QString &name)
{
    return address + u',' + name + QStringLiteral(",離脱");
}

QString leaverFrom(const QString &text)
{
    return plainAddress(text.section(u',', 0, 0));
}
