#include "records/DisplayLog.h"

#include "text/Cp932.h"
#include "text/LogCipher.h"
#include "text/TextFile.h"

#include <algorithm>

namespace {

/// Where an opening line, empty lines and the line behind them may still belong to the head.
constexpr int headLines = 22;
/// Of the repeated lines so many have to agree: the last may have grown since, others may be corrected.
constexpr int linesThatAgree = 6;
/// Whoever ends no sentence still gets lines that a text box can show.
constexpr qsizetype longestSentence = 2000;

void clean(QByteArray &bytes, LogPart &part)
{
    for (qsizetype i = 0; i < bytes.size(); ++i) {
        const auto byte = static_cast<quint8>(bytes[i]);
        if (isLeadByte(byte) && i + 1 < bytes.size() && static_cast<quint8>(bytes[i + 1]) >= 0x40) {
            ++i;
        } else if (byte == '\t') {
            bytes[i] = ' ';
            part.hadTabs = true;
        } else if ((byte < 0x20 && byte != '\r' && byte != '\n') || byte == 0x80 || byte == 0xA0 ||
                   byte >= 0xFD) {
            bytes[i] = '@';
            part.hadStrangeBytes = true;
        }
    }
}

/// Removes the head line and up to so many empty lines behind it.
void removeHead(QStringList &lines, int emptyLines)
{
    const auto text =
        std::find_if(lines.begin() + 1, lines.begin() + std::min<qsizetype>(emptyLines + 1, lines.size()),
                     [](const QString &line) { return !line.isEmpty(); });
    lines.erase(lines.begin(), text);
}

} // namespace

QStringList continuationHead()
{
    return QStringList(logGoesOn.toString()) + QStringList(20, QString());
}

QStringList withoutHead(QStringList lines)
{
    const auto end = lines.begin() + std::min<qsizetype>(headLines, lines.size());
    lines.erase(std::remove_if(lines.begin(), end,
                               [](const QString &line) {
                                   return line.isEmpty() || line == logBegin || line == logGoesOn;
                               }),
                end);
    return lines;
}

QStringList DisplayLog::fileLines() const
{
    return password ? encipherLines(withoutHead(lines), *password) : lines;
}

LogPart readLogPart(QByteArray bytes)
{
    LogPart part;
    clean(bytes, part);
    part.lines = linesOf(bytes);
    if (part.lines.isEmpty())
        return part;
    if (part.lines.first() == logBegin) {
        part.kind = LogPart::First;
        removeHead(part.lines, 19);
    } else if (part.lines.first() == logGoesOn) {
        part.kind = LogPart::Continuation;
        removeHead(part.lines, 20);
        if (!part.lines.isEmpty() && part.lines.last() == logEnd)
            part.lines.removeLast();
    }
    return part;
}

std::optional<qsizetype> placeOfContinuation(const QStringList &record, const QStringList &continuation)
{
    int best = linesThatAgree - 1;
    std::optional<qsizetype> found;
    // A short log also repeats empty lines of its head, which the record doesn't have.
    const qsizetype last = record.size() - 1;
    for (qsizetype place = last; place > last - mostRepeatedLines; --place) {
        int agreeing = 0;
        bool textAgrees = false;
        for (qsizetype i = 0;
             i < std::min<qsizetype>({repeatedLines, continuation.size(), record.size() - place}); ++i) {
            const QString before = record.value(place + i);
            // In the last line captions have run on.
            if (before == continuation[i] || (place + i == last && continuation[i].startsWith(before))) {
                ++agreeing;
                textAgrees = textAgrees || !before.isEmpty();
            }
        }
        if (agreeing > best && textAgrees) {
            best = agreeing;
            found = std::max<qsizetype>(place, 0);
        }
    }
    return found;
}

QStringList sentencePerLine(const QStringList &lines)
{
    QStringList sentences;
    QString sentence;
    for (const QString &line : lines) {
        sentence += line;
        if (line.endsWith(u'。') || line.endsWith(u'？') || sentence.size() >= longestSentence)
            sentences << std::exchange(sentence, {});
    }
    return sentences << sentence;
}
