/*
 * Writes corrections and readings as fields between commas and reads them back. A correction needs
 * only its word, as its other fields have defaults, while a reading needs both parts. Writer and
 * reader shift the colours in opposite directions and must be changed together.
 */
#include "correction/CorrectionMessage.h"

#include <QStringList>

namespace {

/// Colours are counted from 0 on the wire, and "none" follows on the last.
constexpr int colourCount = 8;

// A number out of range counts as little as a word: with 0 to 5 and otherwise 1, both "7" and "x"
// give 1.
int numberFrom(const QString &field, int least, int most, int otherwise)
{
    bool isNumber = false;
    const int number = field.toInt(&isNumber);
    return isNumber && number >= least && number <= most ? number : otherwise;
}

} // namespace

QString correctionText(const CorrectionMessage &message)
{
    const WordCorrection &correction = message.correction;
    // Colours 1 to 8 travel as 0 to 7 and noColour as 8.
    const int colour = correction.colour == WordCorrection::noColour ? colourCount : correction.colour - 1;
    return QStringList{correction.target, correction.replacement,
                       message.announced ? QStringLiteral("true") : QStringLiteral("false"),
                       QString::number(correction.occurrence), QString::number(colour)}
        .join(u',');
}

std::optional<CorrectionMessage> correctionFrom(const QString &text)
{
    // The four empty fields make indexes up to 4 valid even without a comma: "元文" alone gives
    // occurrence 1 and colour 1.
    const QStringList fields = text.split(u',') + QStringList(4, {});
    if (fields[0].isEmpty())
        return std::nullopt;
    const int colour = numberFrom(fields[4], 0, colourCount, 0);
    return CorrectionMessage{
        .correction = {.target = fields[0],
                       .replacement = fields[1],
                       .occurrence = numberFrom(fields[3], 0, 5, 1),
                       .colour = colour == colourCount ? WordCorrection::noColour : colour + 1},
        .announced = fields[2] == QStringLiteral("true")};
}

QString readingText(const WordReading &reading)
{
    return reading.word + u',' + reading.reading;
}

std::optional<WordReading> readingFrom(const QString &text)
{
    const WordReading reading{text.section(u',', 0, 0), text.section(u',', 1, 1)};
    return reading.word.isEmpty() || reading.reading.isEmpty() ? std::nullopt : std::optional(reading);
}
