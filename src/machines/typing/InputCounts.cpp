/*
 * Counts conversions from released keys and adds up typing time in periods; starting a running
 * period or ending none changes nothing.
 */
#include "typing/InputCounts.h"

void InputCounts::keyReleased(ReleasedKey key)
{
    const bool convert = key == ReleasedKey::Convert;
    const bool space = key == ReleasedKey::ConvertingSpace;
    if (convert || space)
        ++conversionKeys;
    // Three Convert releases in a row count three keys but one conversion; switching from Convert
    // to a converting space starts another.
    if ((convert && !lastWasConvert) || (space && !lastWasSpace))
        ++conversions;
    lastWasConvert = convert;
    lastWasSpace = space || key == ReleasedKey::TypedSpace;
}

void InputCounts::startPeriod(const QDateTime &now)
{
    if (!periodRuns())
        periodStart = now;
}

void InputCounts::endPeriod(const QDateTime &now)
{
    if (periodRuns())
        inputSeconds += static_cast<double>(periodStart.msecsTo(now)) / 1000;
    periodStart = {};
}
