#pragma once

#include "correction/WordChange.h"

#include <optional>

// What the copies of a team tell one another about words on their displays. Nothing is escaped, so no
// text may have a half-width comma.

/// A correction: 元文,訂正,false,1,0
struct CorrectionMessage
{
    WordCorrection correction;
    /// The ticker tells the audience what was corrected.
    bool announced = false;

    bool operator==(const CorrectionMessage &) const = default;
};

QString correctionText(const CorrectionMessage &message);
/// Nothing for a text that names no word. Fields that are missing or make no sense take their defaults.
std::optional<CorrectionMessage> correctionFrom(const QString &text);

/// A reading: 本文,ほんぶん
QString readingText(const WordReading &reading);
std::optional<WordReading> readingFrom(const QString &text);
