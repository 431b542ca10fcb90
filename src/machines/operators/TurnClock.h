#pragma once

#include <chrono>

/// Operators caption in turns of a few minutes: this counts down to the next turn, again and again.
class TurnClock
{
public:
    using Clock = std::chrono::steady_clock; // midnight means nothing to it
    using Time = Clock::time_point;

    /// A turn is announced so long before it begins.
    static constexpr std::chrono::seconds warningTime{30};

    /// With turns of 0 minutes nobody is ever called.
    void start(std::chrono::minutes turn, Time now);
    /// The time that is left stays as it is until resume().
    void pause(Time now);
    void resume(Time now);

    /// Whether the next turn has come; the one after it is counted from there.
    bool takeTurn(Time now);
    /// Whether the next turn is to be announced now; true once a turn.
    bool takeWarning(Time now);

    std::chrono::seconds left(Time now) const;

private:
    std::chrono::minutes length{0};
    Time due;
    Clock::duration leftInPause{0};
    bool warned = false;
};
