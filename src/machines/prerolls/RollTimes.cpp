#include "prerolls/RollTimes.h"

#include <QStringTokenizer>
#include <QTime>

#include <algorithm>
#include <array>

using namespace std::chrono_literals;

std::optional<milliseconds> ParseScheduleTime(QStringView text)
{
    constexpr std::array limits = {24, 60, 60, 1000};
    constexpr std::array units = {milliseconds(1h), milliseconds(1min), milliseconds(1s), 1ms};
    milliseconds time = 0ms;
    size_t part = 0;
    for (const QStringView digits : text.tokenize(u':')) {
        if (part == limits.size() || digits.isEmpty())
            return std::nullopt;
        int number = 0;
        for (const QChar digit : digits) {
            if (digit < u'0' || digit > u'9' || (number = 10 * number + digit.digitValue()) >= limits[part])
                return std::nullopt;
        }
        time += number * units[part++];
    }
    return part == limits.size() ? std::optional(time) : std::nullopt;
}

int badScheduleLine(const QStringList &schedule)
{
    milliseconds previous = -1ms;
    for (int line = 0; line < schedule.size(); ++line) {
        const std::optional<milliseconds> time = ParseScheduleTime(schedule[line]);
        if (!time || *time <= previous)
            return line + 1;
        previous = *time;
    }
    return 0;
}

milliseconds RollTimes::wait(milliseconds line, milliseconds now) const
{
    milliseconds distance = line - startLine;
    if (distance < -12h) // midnight has passed on the way
        distance += 24h;
    return milliseconds(static_cast<qint64>(double(distance.count()) * stretch)) + delay - (now - start);
}

milliseconds RollTimes::untilClockShows(milliseconds line, milliseconds timeOfDay) const
{
    const milliseconds distance = line - timeOfDay;
    const bool isTomorrow = distance < -12h && line < startLine;
    return isTomorrow ? distance + 24h : distance;
}

milliseconds RollTimes::lineAt(milliseconds now) const
{
    const milliseconds distance(static_cast<qint64>(double((now - start).count()) / stretch));
    return std::max(0ms, startLine + distance - delay) % 24h;
}

milliseconds steadyTime()
{
    return std::chrono::duration_cast<milliseconds>(std::chrono::steady_clock::now().time_since_epoch());
}

milliseconds timeOfDay()
{
    return milliseconds(QTime::currentTime().msecsSinceStartOfDay());
}
