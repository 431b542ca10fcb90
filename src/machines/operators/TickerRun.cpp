/*
 * Works out the place of the ticker's text from the time since a reference point, not by adding up
 * frames. That point and the distance at it are set anew at a start, a change of pace and the end
 * of a pass.
 */
#include "operators/TickerRun.h"

#include <algorithm>

using namespace std::chrono_literals;

namespace {

/// No screen shows more.
constexpr std::chrono::milliseconds shortestInterval{10};
constexpr std::chrono::milliseconds shortestFrame{16};

} // namespace

void TickerRun::start(int passes, Time now)
{
    passesLeft = passes;
    running = true;
    beginHere(now);
}

void TickerRun::advance(Pace newPace, Time now)
{
    if (!running)
        return;
    // An interval of 0 would make frameTime() 0, by which the next lines divide.
    newPace.interval = std::max(newPace.interval, shortestInterval);
    if (pace != newPace) {
        pace = newPace;
        beginHere(now);
    }
    const auto framesShown = (now - begun) / frameTime();
    moved = movedBefore + double(pace.step) * double(framesShown) / frames();
    if (moved < pace.way)
        return;
    moved = 0;
    // Passes left of 0 repeat without end; a count of 3 ends after the third pass.
    running = pace.repeats && (passesLeft == 0 || --passesLeft > 0);
    beginHere(now);
}

TickerRun::Time TickerRun::nextFrame(Time now) const
{
    return begun + ((now - begun) / frameTime() + 1) * frameTime();
}

int TickerRun::frames() const
{
    // 50 ms give 3 frames, so a step of 6 pixels is made in moves of 2.
    return std::max(1, int(pace.interval / shortestFrame));
}

void TickerRun::beginHere(Time now)
{
    begun = now;
    movedBefore = moved;
}
