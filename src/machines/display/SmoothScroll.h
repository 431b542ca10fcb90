#pragma once

#include <algorithm>
#include <chrono>
#include <limits>

/// What happens when new rows are there to show.
enum class ScrollMode {
    smooth, ///< they come in pixel by pixel
    still,  ///< they take the whole display at once ("静止型表示")
    jump,   ///< they appear in the middle, with empty rows below ("グリッチ")
    atOnce, ///< they stand at the end at once
};

/// Moves the rows of the display. The picture shows the rows ShownLineCount - DisplayLineCount up to
/// ShownLineCount; the last of them is the one that comes in, and all are moved by offset() pixels.
///
/// A clock says where the rows have to be, so a frame that comes late does not slow the line down. All
/// numbers may come straight from an option box: each is brought into the range that a display can bear.
class SmoothScroll
{
public:
    using Clock = std::chrono::steady_clock;
    using Time = Clock::time_point;

    /// As many lines as were chosen, if the display has room for them.
    int DisplayLineCount() const;
    int LinePitch() const { return pitch; }
    int ScrollStep() const { return step; }
    /// The step without the acceleration that may be going on.
    int BaseScrollStep() const { return baseStep; }
    int StepsPerLine() const;
    void setDisplayLineCount(int lines);
    /// The pixels of the display in the direction of the scroll, and those that the text of a row needs.
    void setRoom(int display, int row);
    void setLinePitch(int pixels);
    /// Pixels a tick; the speed that an acceleration returns to, unless one is going on.
    void setScrollStep(int pixels);
    /// Milliseconds a tick. Another speed counts from the next line on.
    void setScrollInterval(int milliseconds);
    /// The line that is coming in goes on at the new speed too.
    void changeSpeedNow() { changePace(pitch); }

    /// When more lines than this wait to be shown, the step is multiplied until they have come in.
    void setAccelThreshold(int waitingLines);
    void setAccelFactor(int factor);
    void setAccelerates(bool on);
    void endAcceleration();

    int ShownLineCount() const { return shown; }
    int ScrollTarget() const { return target; }
    int firstRow() const { return shown - DisplayLineCount(); }
    /// So many rows below the text are still free, after the display was cleared.
    int emptyRows() const { return std::clamp(shown - target, 0, DisplayLineCount()); }
    int offset() const { return moved; }

    /// The text has so many rows now. Those that had to wait too long don't come in any more: they stand
    /// there at once.
    void follow(int rowCount, ScrollMode mode, Time now);
    /// Shows the end of the text at once, with so many empty rows below it.
    void showEnd(int rowCount, int emptyRows = 0);
    /// Shows the rows from the first one on, and nothing above them. What the display has no room for comes
    /// in after them.
    void showFrom(int firstRow, int rowCount, Time now);
    /// Someone reads by hand: this many rows have come in, as far as they are there. A cleared display stays
    /// where it is.
    void showUpTo(int row);
    /// The text has become shorter. Its end moves down to where it was, but not on a display that was
    /// cleared and isn't full again.
    void recede(int rowCount);
    /// Rows have come in among those that are shown already. The older ones make room at once.
    void insertRows(int added);
    /// The same text stands in another number of rows.
    void rewrapped(int addedRows);

    bool isRunning() const { return running; }
    void start(Time now);
    void pause() { running = false; }
    /// Moves the rows to where they have to be now. False when that is where they are.
    bool advance(Time now);
    /// When the next frame is due.
    Time nextFrame(Time now) const;

private:
    /// What is in force for the line that is coming in.
    struct Pace
    {
        int framePixels = 1;
        Clock::duration lineTime{1};
    };
    Pace currentPace() const;
    void changePace(int pitchBefore);
    void stop();
    void keepTopRow(int linesBefore);

    int chosenLines = 6;
    int displayHeight = std::numeric_limits<int>::max();
    int rowHeight = 1;
    int pitch = 60;
    int step = 2;
    int baseStep = 2;
    int interval = 30;
    int accelThreshold = 5;
    int accelFactor = 2;
    bool accelerates = false;
    bool accelerated = false;

    int shown = 0;
    int target = 0;
    int moved = 0;
    bool running = false;
    Time lineStart;
    Pace pace;
};
