/*
 * Gives the waiting times of a steady flow, reckoned from when steps were due.
 */
#include "prerolls/FlowPace.h"

#include <algorithm>

FlowPace::FlowPace(int stepsPerMinute, milliseconds now)
    : step(Exactly(std::chrono::minutes(1)) / stepsPerMinute), due(now)
{
}

milliseconds FlowPace::next(milliseconds now)
{
    constexpr Exactly standstill = std::chrono::seconds(1);
    // At 120 steps a minute, one that comes 100 ms late is followed by a wait of 400 ms.
    due += step;
    if (due < now - standstill)
        due = now + step;
    return std::max(milliseconds(1), std::chrono::round<milliseconds>(due - now));
}
