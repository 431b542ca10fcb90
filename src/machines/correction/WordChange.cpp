/*
 * Finds the places of a word first and then edits them from the last to the first, so that those
 * still to come keep their positions. Corrections number the occurrences across paragraphs through
 * found; readings go to each place that is not itself part of a reading.
 */
#include "correction/WordChange.h"

namespace {

// Ruby stands in front of its word: `rほんぶん`s本文.
const QString rubyBegins = QStringLiteral("`r");
const QString rubyEnds = QStringLiteral("`s");

/// Where the word stands, in its order. What follows a backquote belongs to a display code.
QList<qsizetype> placesOf(const QString &word, const QString &text, qsizetype from)
{
    QList<qsizetype> places;
    // An empty word would match at the same place forever.
    if (word.isEmpty())
        return places;
    for (qsizetype place = text.indexOf(word, from); place >= 0; place = text.indexOf(word, from)) {
        if (place == 0 || text[place - 1] != u'`')
            places.append(place);
        // Matches do not overlap: "ああ" is found once in "あああ".
        from = place + word.size();
    }
    return places;
}

bool isInReading(const QString &text, qsizetype place)
{
    // Inside a reading the next `s comes before any `r. In "`rほん`sほん" this holds for the first ほん
    // only.
    const qsizetype end = text.indexOf(rubyEnds, place);
    const qsizetype begin = text.indexOf(rubyBegins, place);
    return end >= 0 && (begin < 0 || end < begin);
}

/// The places where a reading belongs, the last one first: so the others stay where they are.
QList<qsizetype> placesForReading(const QString &word, const QString &text, qsizetype from)
{
    QList<qsizetype> places = placesOf(word, text, from);
    places.removeIf([&text](qsizetype place) { return isInReading(text, place); });
    std::reverse(places.begin(), places.end());
    return places;
}

} // namespace

QString withCorrection(const QString &text, qsizetype from, const WordCorrection &correction, int &found)
{
    QList<qsizetype> places = placesOf(correction.target, text, from);
    const qsizetype before = std::exchange(found, found + static_cast<int>(places.size()));
    if (correction.occurrence != WordCorrection::everyOne) {
        // Turns a number counted from the end into an index from the front. With 3 places here, 2
        // found before and occurrence 4, the index is 3 + 2 - 4 = 1, the middle one. A negative
        // index means a paragraph further up, one past the end a paragraph already passed.
        const qsizetype index = places.size() + before - correction.occurrence;
        places = index < places.size() ? places.mid(index, index < 0 ? 0 : 1) : QList<qsizetype>();
    }
    const QString replacement =
        correction.colour == WordCorrection::noColour
            ? correction.replacement
            : u'`' + QString::number(correction.colour) + correction.replacement + QStringLiteral("`0");
    QString result = text;
    for (auto place = places.crbegin(); place != places.crend(); ++place)
        result.replace(*place, correction.target.size(), replacement);
    return result;
}

QString withRuby(QString text, qsizetype from, const WordReading &reading)
{
    for (const qsizetype place : placesForReading(reading.word, text, from)) {
        // Only ruby that ends right at the word is its own, and it is replaced from its `r on.
        // Otherwise start equals place and nothing is removed.
        const bool hasRuby = QStringView(text).first(place).endsWith(rubyEnds);
        const qsizetype begin = hasRuby ? text.lastIndexOf(rubyBegins, place) : -1;
        const qsizetype start = begin < 0 ? place : begin;
        text.replace(start, place - start, rubyBegins + reading.reading + rubyEnds);
    }
    return text;
}

QString withBrackets(QString text, qsizetype from, const WordReading &reading, const QString &open,
                     const QString &close)
{
    for (const qsizetype place : placesForReading(reading.word, text, from))
        text.insert(place + reading.word.size(), open + reading.reading + close);
    return text;
}
