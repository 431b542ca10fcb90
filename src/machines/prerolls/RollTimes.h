#pragma once

#include <QStringList>

#include <chrono>
#include <optional>

using std::chrono::milliseconds;

/// A time of day as rolls write it: "0:4:5:250", with or without leading zeros. Nothing else is a time.
std::optional<milliseconds> ParseScheduleTime(QStringView text);

/// The first line, from 1, that is no time or is not later than the one before; 0 when all are in order.
int badScheduleLine(const QStringList &schedule);

/// When the lines of a roll are due that flows by its times.
struct RollTimes
{
    /// The time of the line with which the flow began, and the moment of that on any steady clock.
    milliseconds startLine{0};
    milliseconds start{0};

    /// The distances between the lines are stretched, and all lines but the first come later by the delay.
    double stretch = 1;
    milliseconds delay{0};

    /// How long a line has to wait now; below zero when its moment has passed.
    milliseconds wait(milliseconds line, milliseconds now) const;
    /// How long until a clock that shows this time shows that of the line; below zero when it already has.
    milliseconds untilClockShows(milliseconds line, milliseconds timeOfDay) const;
    /// The time that a line would have that came now; never before midnight.
    milliseconds lineAt(milliseconds now) const;
};

/// A clock that nobody sets meanwhile.
milliseconds steadyTime();
/// Since midnight.
milliseconds timeOfDay();
