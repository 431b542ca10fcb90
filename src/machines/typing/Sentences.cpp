/*
 * Cuts text into captions behind sentence marks or commas, each mark staying with the text before
 * it.
 */
#include "typing/Sentences.h"

#include <QRegularExpression>

std::optional<Sentence> firstSentence(QStringView text, bool questionMarksToo)
{
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (text[i] != u'。' && !(questionMarksToo && text[i] == u'？'))
            continue;
        const QStringView rest = text.sliced(i + 1);
        // At the end of the text rest is empty, so the line ends there too.
        return Sentence{i + 1, !rest.startsWith(u'\n') && !rest.startsWith(u'」')};
    }
    return std::nullopt;
}

QStringList sentencesOf(QString text, bool questionMarksToo)
{
    QStringList captions;
    while (const std::optional<Sentence> sentence = firstSentence(text, questionMarksToo)) {
        // "A。B" becomes "A。", "" and "B"; an empty text still gives one empty caption.
        captions += text.left(sentence->length);
        text.remove(0, sentence->length);
        if (sentence->endsLine)
            captions += QString();
    }
    if (!text.isEmpty() || captions.isEmpty())
        captions += text;
    return captions;
}

QStringList piecesToCommas(const QString &text)
{
    // Matches between characters, so the split removes nothing.
    static const QRegularExpression behindComma(QStringLiteral("(?<=、)"));
    return text.split(behindComma, Qt::SkipEmptyParts);
}
