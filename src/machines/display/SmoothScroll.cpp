#include "display/SmoothScroll.h"

#include <algorithm>
#include <utility>

using namespace std::chrono_literals;

namespace {
constexpr int mostLines = 255;
constexpr int mostPixels = 4000;
constexpr int longestInterval = 1000;

/// Rows move by single pixels unless those would have to follow each other faster than a screen shows.
constexpr auto shortestFrame = 15ms;
/// What is said now never waits longer than this behind rows that nobody can read in time.
constexpr auto longestWait = 20s;
/// After a pause a frame catches up by so many times its usual way, so that the text does not leap.
constexpr int catchUp = 3;
} // namespace

int SmoothScroll::StepsPerLine() const
{
    return std::max(1, pitch / step);
}

int SmoothScroll::DisplayLineCount() const
{
    return std::clamp((displayHeight - rowHeight) / pitch + 1, 1, chosenLines);
}

void SmoothScroll::setDisplayLineCount(int lines)
{
    const int before = DisplayLineCount();
    chosenLines = std::clamp(lines, 1, mostLines);
    keepTopRow(before);
}

void SmoothScroll::setRoom(int display, int row)
{
    const int before = DisplayLineCount();
    displayHeight = display;
    rowHeight = row;
    keepTopRow(before);
}

/// A cleared display goes on in its top row.
void SmoothScroll::keepTopRow(int linesBefore)
{
    if (shown > target)
        shown = std::max(target, shown + DisplayLineCount() - linesBefore);
}

void SmoothScroll::setLinePitch(int pixels)
{
    const int lines = DisplayLineCount();
    const int before = std::exchange(pitch, std::clamp(pixels, 1, mostPixels));
    if (pitch == before)
        return;
    keepTopRow(lines);
    changePace(before);
}

/// The line that is coming in is as far as it was, also between rows of another distance.
void SmoothScroll::changePace(int pitchBefore)
{
    const Time reached = lineStart + moved * pace.lineTime / pitchBefore;
    moved = moved * pitch / pitchBefore;
    pace = currentPace();
    lineStart = reached - moved * pace.lineTime / pitch;
}

void SmoothScroll::setScrollStep(int pixels)
{
    step = std::clamp(pixels, 1, mostPixels);
    if (!accelerated)
        baseStep = step;
}

void SmoothScroll::setScrollInterval(int milliseconds)
{
    interval = std::clamp(milliseconds, 1, longestInterval);
}

void SmoothScroll::setAccelThreshold(int waitingLines)
{
    accelThreshold = std::max(0, waitingLines);
}

void SmoothScroll::setAccelFactor(int factor)
{
    accelFactor = std::clamp(factor, 1, mostPixels);
}

void SmoothScroll::setAccelerates(bool on)
{
    accelerates = on;
    if (!on)
        endAcceleration();
}

void SmoothScroll::endAcceleration()
{
    accelerated = false;
    step = baseStep;
}

void SmoothScroll::follow(int rowCount, ScrollMode mode, Time now)
{
    const int waiting = target - shown;
    if (accelerates && !accelerated && waiting > accelThreshold) {
        accelerated = true;
        step = std::min(baseStep * accelFactor, mostPixels);
    }
    if (running && waiting > DisplayLineCount() && waiting * currentPace().lineTime > longestWait)
        showEnd(target); // the new rows come in right behind it
    if (accelerated && shown >= target)
        endAcceleration();

    const int before = std::exchange(target, rowCount);
    switch (mode) {
    case ScrollMode::smooth:
        start(now);
        break;
    case ScrollMode::still:
        if (rowCount > before)
            showFrom(before, rowCount, now);
        else
            showEnd(rowCount);
        break;
    case ScrollMode::jump:
        if (rowCount > shown) {
            // The beginning of a long caption is read first. It may go on in the last row of the one before.
            shown =
                std::max(shown, std::min(rowCount + DisplayLineCount() / 2, before - 1 + DisplayLineCount()));
            moved = 0;
            start(now);
        }
        break;
    case ScrollMode::atOnce:
        showEnd(rowCount);
        break;
    }
}

void SmoothScroll::showEnd(int rowCount, int emptyRows)
{
    target = rowCount;
    shown = rowCount + emptyRows;
    stop();
}

void SmoothScroll::showFrom(int firstRow, int rowCount, Time now)
{
    setDisplayLineCount(rowCount - firstRow);
    target = rowCount;
    shown = firstRow + DisplayLineCount();
    stop();
    start(now);
}

void SmoothScroll::showUpTo(int row)
{
    shown = std::clamp(row, 0, std::max(shown, target));
    stop();
}

void SmoothScroll::recede(int rowCount)
{
    if (shown <= target)
        showEnd(rowCount);
    else
        target = rowCount;
}

void SmoothScroll::insertRows(int added)
{
    shown = shown > target ? std::max(shown, target + added) : shown + added;
    target += added;
}

void SmoothScroll::rewrapped(int addedRows)
{
    target += addedRows;
    shown += addedRows;
}

void SmoothScroll::start(Time now)
{
    if (shown >= target) {
        stop();
    } else if (!running) {
        running = true;
        if (moved == 0)
            pace = currentPace();
        lineStart = now - moved * pace.lineTime / pitch;
    }
}

void SmoothScroll::stop()
{
    running = false;
    moved = 0;
}

bool SmoothScroll::advance(Time now)
{
    if (!running)
        return false;
    const auto due = static_cast<int>((now - lineStart) * pitch / pace.lineTime);
    const int frames = std::min((due - moved) / pace.framePixels, catchUp);
    if (frames <= 0)
        return false;
    moved += frames * pace.framePixels;
    while (moved >= pitch && shown < target) {
        moved -= pitch;
        lineStart += pace.lineTime;
        pace = currentPace();
        ++shown;
    }
    if (shown >= target)
        stop();
    return true;
}

SmoothScroll::Time SmoothScroll::nextFrame(Time now) const
{
    const Time due = lineStart + (moved + pace.framePixels) * pace.lineTime / pitch + 1ns;
    return due > now ? due : now + shortestFrame;
}

SmoothScroll::Pace SmoothScroll::currentPace() const
{
    const Clock::duration lineTime = (StepsPerLine() + 1) * std::chrono::milliseconds(interval);
    // A step as high as a line brings each line in whole.
    const auto pixels = step >= pitch ? pitch : shortestFrame * pitch / lineTime + 1;
    return {std::min(pitch, static_cast<int>(pixels)), lineTime};
}
