/*
 * Checks the reading of times written as hours, minutes, seconds and milliseconds, and the sums of
 * RollTimes that tell when a line is due.
 */
#include "TestMain.h"

#include "prerolls/RollTimes.h"

using namespace std::chrono_literals;

class RollTimesTest : public QObject
{
    Q_OBJECT

private slots:
    void timesHaveFourNumbersInTheirRange()
    {
        QCOMPARE(ParseScheduleTime(u"00:10:15:500"), 10min + 15s + 500ms);
        QCOMPARE(ParseScheduleTime(u"23:59:59:999"), 24h - 1ms);
        QCOMPARE(ParseScheduleTime(u"0:0:5:0007"), 5007ms);
        // Refused are too few or too many numbers, empty ones, spaces, signs, full-width digits,
        // values out of range and numbers too large to hold.
        for (const QStringView text :
             {u"", u"0:0:5", u"0:0:5:0:0", u"0::5:0", u"0:0:5:", u" 0:0:5:0", u"0:0:-5:0", u"０:0:5:0",
              u"24:0:0:0", u"0:60:0:0", u"0:0:60:0", u"0:0:0:1000", u"99999999999999999999:0:0:0"})
            QVERIFY2(!ParseScheduleTime(text), qPrintable(text.toString()));
    }

    void linesAreDueAsFarApartAsTheirTimes()
    {
        RollTimes times{.startLine = 20h, .start = 5s, .stretch = 1.1, .delay = 2s};
        // The line lies 10 s behind the first one: stretched by 1.1 that is 11 s, and the delay
        // makes it 13 s.
        QCOMPARE(times.wait(20h + 10s, 5s), 13s);
        QCOMPARE(times.wait(20h + 10s, 20s), -2s);
        QCOMPARE(times.lineAt(16s), 20h + 8s);
        times = {.startLine = 24h - 1s};
        QCOMPARE(times.wait(1s, 0s), 2s); // recorded over midnight
        QCOMPARE(times.lineAt(2s), 1s);
        // During the delay no line is due yet, and the result stays at 0 instead of going below
        // it.
        QCOMPARE(RollTimes{.delay = 5s}.lineAt(2s), 0s);
    }

    void aClockGoesOnOverMidnight()
    {
        const RollTimes times{.startLine = 23h};
        // 1:00 is earlier than the start line at 23:00, so it belongs to the next day.
        QCOMPARE(times.untilClockShows(1h, 23h + 30min), 90min);
        QCOMPARE(times.untilClockShows(1h, 30min), 30min);
        QCOMPARE(times.untilClockShows(23h, 23h + 1s), -1s);
        // Both times lie behind 8:00 on the same day, so the line is 13 hours late and not due in
        // 11.
        QCOMPARE(RollTimes{.startLine = 8h}.untilClockShows(9h, 22h), -13h); // begun too late
    }
};

VARNEL_TEST(RollTimesTest)
#include "RollTimesTest.moc"
