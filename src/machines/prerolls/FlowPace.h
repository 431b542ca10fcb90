#pragma once

#include <chrono>

using std::chrono::milliseconds;

/// Keeps steps at so many a minute. One that comes late does not delay those after it; after a standstill the
/// flow goes on at its pace instead of rushing.
class FlowPace
{
public:
    FlowPace(int stepsPerMinute, milliseconds now);

    /// How long to wait from now on for the next step.
    milliseconds next(milliseconds now);

private:
    using Exactly = std::chrono::duration<double, std::milli>;
    Exactly step;
    Exactly due;
};
