#pragma once

#include <chrono>

/// Where the text of the ticker stands on its way from the right edge to the left. Its speed depends on the
/// clock alone, so frames that come late don't slow it down.
class TickerRun
{
public:
    using Clock = std::chrono::steady_clock;
    using Time = Clock::time_point;

    /// How the options want it at the moment.
    struct Pace
    {
        std::chrono::milliseconds interval;
        /// Pixels an interval.
        int step;
        /// The pixels of one pass.
        int way;
        /// Else it ends after one pass.
        bool repeats;

        bool operator==(const Pace &) const = default;
    };

    /// The text goes on from where it stands. 0 passes are passes without end.
    void start(int passes, Time now);
    void stop() { running = false; }
    /// Back to the right edge.
    void reset() { moved = 0; }
    bool isRunning() const { return running; }

    /// Moves the text to where it belongs now. After the last pass it is back at the start, and stops.
    void advance(Pace newPace, Time now);
    /// How far the text has come, in pixels.
    double way() const { return moved; }
    /// When it moves next.
    Time nextFrame(Time now) const;

private:
    /// A step is made in even parts, as many as the eye can follow.
    int frames() const;
    Clock::duration frameTime() const { return Clock::duration(pace.interval) / frames(); }
    void beginHere(Time now);

    Pace pace{std::chrono::milliseconds(50), 0, 0, false};
    double moved = 0;
    int passesLeft = 0;
    bool running = false;
    // Since the pass began or the pace changed.
    Time begun;
    double movedBefore = 0;
};
