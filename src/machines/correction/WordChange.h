#pragma once

#include <QList>
#include <QString>

// Words on the display are changed paragraph by paragraph. Each of these gets the text of one, and from
// where on the audience sees it: what stands above the display is left alone.

/// A word becomes another one.
struct WordCorrection
{
    static constexpr int everyOne = 0;
    static constexpr int noColour = 0;

    QString target;
    QString replacement;
    int occurrence = 1; ///< counted from the end of the text
    int colour = 1;     ///< of the display codes `1 to `8

    bool operator==(const WordCorrection &) const = default;
};

/// Corrects the word in one paragraph. Begin with the last one: found counts the occurrences so far.
QString withCorrection(const QString &text, qsizetype from, const WordCorrection &correction, int &found);

/// A word gets its reading, wherever it stands.
struct WordReading
{
    QString word;
    QString reading;

    bool operator==(const WordReading &) const = default;
};

/// As ruby above the word, in the place of one that it has already.
QString withRuby(QString text, qsizetype from, const WordReading &reading);
/// Between brackets behind the word.
QString withBrackets(QString text, qsizetype from, const WordReading &reading, const QString &open,
                     const QString &close);
