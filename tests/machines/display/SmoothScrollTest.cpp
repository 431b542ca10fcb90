/*
 * Drives the scrolling of caption rows with a made-up clock: nextFrame() gives the time of the
 * next step, advance() moves the display to that time, and the tests repeat the two until the
 * scroll stops or a place is reached. No test waits for real time. showEnd() sets where the
 * display stands, and follow() then says how many rows there are now. The expected times rest on
 * the defaults: 60 pixels a line, steps of 2 pixels and 30 ms a step.
 */
#include "TestMain.h"

#include "display/SmoothScroll.h"

using namespace std::chrono_literals;

namespace {

const SmoothScroll::Time begin{};

/// Pixels that the display has moved since the given row stood at the end.
int way(const SmoothScroll &scroll, int from)
{
    // Whole lines times their height, plus the way into the current line, so the sum runs on
    // without a jump where a line is finished. Two results can be compared only while the line
    // pitch stays the same.
    return (scroll.ShownLineCount() - from) * scroll.LinePitch() + scroll.offset();
}

} // namespace

class SmoothScrollTest : public QObject
{
    Q_OBJECT

private slots:
    void linesGlideEvenly()
    {
        SmoothScroll scroll;
        scroll.showEnd(20);
        scroll.follow(23, ScrollMode::smooth, begin);
        auto now = begin;
        // Each frame has to move by exactly one pixel. A line of 60 pixels takes 930 ms, so frames
        // are 15.5 ms apart, rather than two pixels coming at once every 30 ms.
        for (int pixels = 1; scroll.isRunning(); ++pixels) {
            now = scroll.nextFrame(now);
            QVERIFY(scroll.advance(now));
            QCOMPARE(way(scroll, 20), pixels);
        }
        QCOMPARE(scroll.ShownLineCount(), 23);
        // Each line takes its thirty steps and one, at 30 ms.
        QVERIFY(std::chrono::abs(now - begin - 3 * 930ms) < 1ms);
    }

    void lateFramesDoNotSlowTheLine()
    {
        SmoothScroll scroll;
        scroll.showEnd(20);
        scroll.follow(30, ScrollMode::smooth, begin);
        auto now = begin;
        for (int i = 1; now < begin + 5s; ++i) {
            // Frames come up to 12 ms late, and every hundredth 300 ms late, which is about 19
            // pixels of way. Ten lines need 9.3 s, so the scroll is still running when the test
            // ends.
            now = scroll.nextFrame(now) + (i % 100 == 0 ? 300ms : i % 7 * 2ms);
            const int before = way(scroll, 20);
            scroll.advance(now);
            // A lag is made up in moves of at most 3 pixels, not in one leap.
            QVERIFY(way(scroll, 20) - before <= 3);
        }
        // Half a second of punctual frames lets the display catch up. Then the way has to match
        // the clock, about 355 pixels at 5.5 s, so delays don't add up.
        while (now < begin + 5500ms)
            scroll.advance(now = scroll.nextFrame(now));
        QVERIFY(std::abs(way(scroll, 20) - (now - begin) * 60 / 930ms) <= 1);
    }

    void rowsMoveTogetherAtOnce()
    {
        SmoothScroll scroll;
        scroll.setLinePitch(400);
        scroll.follow(2, ScrollMode::smooth, begin);
        auto now = begin;
        while (scroll.offset() < 100)
            scroll.advance(now = scroll.nextFrame(now));
        // A quarter of the line is done and stays a quarter at the new height: 100 of 400 becomes
        // 15 of 60.
        scroll.setLinePitch(60);
        QCOMPARE(scroll.offset(), 15);
        while (scroll.ShownLineCount() < 1)
            scroll.advance(now = scroll.nextFrame(now));
        // A quarter of the high line's 201 steps and three quarters of the low line's 31, at 30 ms
        // each: 1507.5 + 697.5 = 2205 ms.
        QVERIFY(std::chrono::abs(now - begin - 201 * 30ms / 4 - 31 * 30ms * 3 / 4) < 50ms);
    }

    void aLineOnItsWayCanTakeTheNewSpeed()
    {
        SmoothScroll scroll;
        scroll.follow(1, ScrollMode::smooth, begin);
        auto now = begin;
        while (scroll.offset() < 30)
            scroll.advance(now = scroll.nextFrame(now));
        // Steps of 10 need 60 / 10 + 1 = 7 for a line, against 31 before. The speed changes
        // halfway, so half of each counts: 19 steps, or 570 ms.
        scroll.setScrollStep(10);
        scroll.changeSpeedNow();
        while (scroll.isRunning())
            scroll.advance(now = scroll.nextFrame(now));
        QVERIFY(std::chrono::abs(now - begin - (31 + 7) * 30ms / 2) < 50ms);
    }

    void newRowsAppearAsTheModeSays()
    {
        SmoothScroll scroll;
        scroll.showEnd(20);
        scroll.follow(23, ScrollMode::still, begin);
        // Rows count from 0, so row 20 is the first new one. In still mode the display holds just
        // the new rows, 23 - 20 = 3.
        QCOMPARE(scroll.firstRow(), 20);
        QCOMPARE(scroll.DisplayLineCount(), 3);
        scroll.follow(23, ScrollMode::still, begin);
        scroll.showEnd(23, 6); // the display was cleared
        scroll.follow(24, ScrollMode::still, begin);
        QCOMPARE(scroll.firstRow(), 23);
        QCOMPARE(scroll.DisplayLineCount(), 1);

        scroll.setDisplayLineCount(6);
        scroll.follow(25, ScrollMode::jump, begin);
        // A jump leaves room below: 25 rows with row 22 at the top fill three of the six places,
        // so the 26th row comes in without any movement.
        QCOMPARE(scroll.firstRow(), 22);
        scroll.follow(26, ScrollMode::jump, begin);
        QCOMPARE(scroll.firstRow(), 22);
        scroll.follow(30, ScrollMode::atOnce, begin);
        // No place is kept free here: 30 - 6 = 24 puts the last row at the bottom.
        QCOMPARE(scroll.firstRow(), 24);
        QVERIFY(!scroll.isRunning());
    }

    void noLineComesToStandBelowTheDisplay()
    {
        SmoothScroll scroll;
        scroll.setRoom(200, 50);
        // Lines are 50 high and 60 apart. Three need 2 * 60 + 50 = 170 of the 200 pixels, four
        // would need 230. At 40 apart, four need 170 and five 210.
        QCOMPARE(scroll.DisplayLineCount(), 3);
        scroll.setLinePitch(40);
        QCOMPARE(scroll.DisplayLineCount(), 4); // the last one is seen down to its feet
        scroll.setRoom(10, 50);
        // One line remains even where not a single one fits.
        QCOMPARE(scroll.DisplayLineCount(), 1);
        scroll.setRoom(1000, 50);
        QCOMPARE(scroll.DisplayLineCount(), 6); // as chosen
    }

    void longCaptionsShowTheirBeginningFirst()
    {
        for (const ScrollMode mode : {ScrollMode::still, ScrollMode::jump}) {
            SmoothScroll scroll;
            scroll.setRoom(360, 60);
            scroll.showEnd(20);
            scroll.follow(30, mode, begin);
            // Ten rows come and six fit. Row 20, the first new one, must not have left at the top
            // before it was seen; the rest of the way is then scrolled.
            QVERIFY(scroll.firstRow() <= 20);
            auto now = begin;
            while (scroll.isRunning())
                scroll.advance(now = scroll.nextFrame(now));
            QCOMPARE(scroll.ShownLineCount(), 30);
        }
    }

    void manyWaitingLinesComeFaster()
    {
        SmoothScroll scroll;
        scroll.setAccelerates(true);
        scroll.showEnd(20);
        for (int rows = 21; rows <= 26; ++rows)
            scroll.follow(rows, ScrollMode::smooth, begin);
        // Six waiting lines are not yet enough to speed up; the seventh doubles the step.
        QCOMPARE(scroll.ScrollStep(), 2);
        scroll.follow(27, ScrollMode::smooth, begin);
        QCOMPARE(scroll.ScrollStep(), 4);
        auto now = begin;
        while (scroll.isRunning())
            scroll.advance(now = scroll.nextFrame(now));
        QVERIFY(now - begin < 5s); // 6.5 s at the usual speed
        // Just one line waits now, so the usual step is back.
        scroll.follow(28, ScrollMode::smooth, now);
        QCOMPARE(scroll.ScrollStep(), 2);
    }

    void whatIsWrittenNowIsSeenSoon()
    {
        SmoothScroll scroll;
        scroll.setAccelerates(true);
        scroll.showEnd(20);
        scroll.follow(60, ScrollMode::smooth, begin); // a page of an operator
        scroll.follow(61, ScrollMode::smooth, begin);
        QCOMPARE(scroll.ShownLineCount(), 20); // comes in row by row
        scroll.follow(1000, ScrollMode::smooth, begin);
        scroll.follow(1002, ScrollMode::smooth, begin);
        // Rows that were there before the last call are skipped, and only the two new ones glide
        // in, at the usual step. The 41 rows waiting further up were too few for that.
        QCOMPARE(scroll.ShownLineCount(), 1000);
        QVERIFY(scroll.isRunning());
        QCOMPARE(scroll.ScrollStep(), 2);

        scroll.pause(); // somebody reads by hand
        scroll.follow(2000, ScrollMode::smooth, begin);
        scroll.pause();
        // After pause() even a thousand waiting rows are not skipped, so the place being read
        // stays on the display.
        scroll.follow(2001, ScrollMode::smooth, begin);
        QCOMPARE(scroll.ShownLineCount(), 1000);
    }

    void anyNumberInTheBoxesStillBringsTheLinesIn()
    {
        // Such numbers could divide by zero, overflow or move the lines backwards. All 7 * 7 * 7 *
        // 7 = 2401 combinations are tried, with interval and step serving as threshold and factor
        // too.
        const int numbers[] = {std::numeric_limits<int>::min(), -1, 0, 1, 7, 60,
                               std::numeric_limits<int>::max()};
        for (const int lines : numbers) {
            for (const int pitch : numbers) {
                for (const int step : numbers) {
                    for (const int interval : numbers) {
                        SmoothScroll scroll;
                        scroll.setDisplayLineCount(lines);
                        scroll.setLinePitch(pitch);
                        scroll.setScrollStep(step);
                        scroll.setScrollInterval(interval);
                        scroll.setAccelerates(true);
                        scroll.setAccelThreshold(interval);
                        scroll.setAccelFactor(step);
                        scroll.follow(5, ScrollMode::smooth, begin);
                        auto now = begin;
                        int frames = 0;
                        // The limit turns a scroll that never ends into a failed check instead of
                        // a test that hangs.
                        while (scroll.isRunning() && ++frames < 100000)
                            scroll.advance(now = scroll.nextFrame(now));
                        QCOMPARE(scroll.ShownLineCount(), 5);
                        QVERIFY(scroll.DisplayLineCount() >= 1);
                    }
                }
            }
        }
    }
};

VARNEL_TEST(SmoothScrollTest)
#include "SmoothScrollTest.moc"
