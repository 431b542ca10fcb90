#include "typing/CleanText.h"

#include "text/Cp932.h"

#include <QTextBoundaryFinder>

namespace {

bool fitsCp932(const QString &text)
{
    return !asCp932(text).contains(missingCharacter) || text.contains(missingCharacter);
}

/// Variation selectors, joiners, direction marks, control characters.
bool isUnseen(char32_t character)
{
    switch (QChar::category(character)) {
    case QChar::Other_Control:
    case QChar::Other_Format:
        return character != U'\n';
    default:
        return (character >= 0xFE00 && character <= 0xFE0F) || (character >= 0xE0100 && character <= 0xE01EF);
    }
}

QString withoutUnseen(const QString &text)
{
    QString result;
    for (const char32_t character : text.toUcs4()) {
        if (!isUnseen(character))
            result += QChar::fromUcs4(character);
    }
    return result;
}

/// "é" as "e", "ﬁ" as "fi"; empty when not all of it can be written so.
QString nearestLetters(const QString &character)
{
    QString letters;
    for (const QChar part : character.normalized(QString::NormalizationForm_KD)) {
        if (!part.isMark())
            letters += part;
    }
    return fitsCp932(letters) ? letters : QString();
}

/// One character as a reader sees it; an emoji of seven code points is one.
void addCharacter(CleanText &clean, const QString &seen)
{
    const QString character = withoutUnseen(seen);
    if (fitsCp932(character)) {
        clean.text += asCp932(character);
        return;
    }
    // Some systems write "が" as "か" and a mark.
    const QString composed = character.normalized(QString::NormalizationForm_C);
    if (fitsCp932(composed)) {
        clean.text += composed;
        return;
    }
    QString replacement = nearestLetters(character);
    if (replacement.isEmpty())
        replacement = missingCharacter;
    clean.text += replacement;
    if (replacement.trimmed().isEmpty())
        return; // a blank of another width
    const QString change = seen + QChar(u'→') + replacement;
    if (!clean.changes.contains(change))
        clean.changes += change;
}

void addLine(CleanText &clean, const QString &line)
{
    if (asCp932(line) == line && withoutUnseen(line) == line) {
        clean.text += line;
        return;
    }
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, line);
    for (qsizetype start = 0; start < line.size();) {
        const qsizetype end = finder.toNextBoundary();
        if (end < 0)
            break;
        addCharacter(clean, line.mid(start, end - start));
        start = end;
    }
}

} // namespace

CleanText cleanText(const QString &source)
{
    QString text = source;
    text.replace(QStringLiteral("\r\n"), QStringLiteral("\n"));
    for (QChar &character : text) {
        if (character == u'\r' || character == u'\v' || character == u'\f' ||
            character == QChar::LineSeparator || character == QChar::ParagraphSeparator)
            character = u'\n';
        else if (character == u'\t')
            character = u' ';
    }

    // A paste may be a whole book, and most of it is fine as it stands.
    CleanText clean;
    clean.text.reserve(text.size());
    for (qsizetype start = 0; start < text.size();) {
        const qsizetype lineEnd = text.indexOf(u'\n', start);
        const qsizetype end = lineEnd < 0 ? text.size() : lineEnd + 1;
        addLine(clean, text.mid(start, end - start));
        start = end;
    }
    return clean;
}
