#pragma once

#include <QStringList>

#include <optional>

/// The first sentence of a text that goes out sentence by sentence.
struct Sentence
{
    /// In characters, its mark included.
    qsizetype length;
    /// A display line ends behind it, unless the text itself breaks the line or closes a quotation there.
    bool endsLine;
};

/// Nothing when no "。" is left, nor a "？" where that ends sentences too.
std::optional<Sentence> firstSentence(QStringView text, bool questionMarksToo);

/// The captions that a text becomes, sentence by sentence; an empty one ends a display line.
QStringList sentencesOf(QString text, bool questionMarksToo);

/// The text in pieces that end with "、"; the last one takes the rest.
QStringList piecesToCommas(const QString &text);
