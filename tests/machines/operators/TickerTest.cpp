/*
 * Feeds TickerRun made-up times instead of a clock, so that even an hour passes at once, and
 * checks the texts that TickerLines writes and reads back. A run is started with a number of
 * passes and then told the time and its pace through advance. What came of that is read from way,
 * isRunning and nextFrame.
 */
#include "TestMain.h"

#include "operators/TickerLines.h"
#include "operators/TickerRun.h"
#include "text/Cp932.h"

using namespace std::chrono_literals;

class TickerTest : public QObject
{
    Q_OBJECT

    const TickerRun::Time start{1h};

private slots:
    void theWholeTextTravels()
    {
        // A colon separates the number, the value and the caption, so one inside the value is
        // widened. That is why the value reads back as 10：30 and not as it was given.
        const QString line = tickerLineText({504, "10:30まで休憩"}, "表示文字列");
        QCOMPARE(line, "504:10：30まで休憩:表示文字列");
        QCOMPARE(tickerLineFrom(line)->value, "10：30まで休憩");
        // What is too long ends with a whole character.
        const QString cut = tickerLineFrom("504:a" + QString(400, u'あ'))->value;
        // In code page 932 this is 1 + 200 * 2 = 401 bytes, and another whole character would make
        // 403.
        QCOMPARE(cut, "a" + QString(200, u'あ'));
        QVERIFY(!tickerLineFrom("お知らせ:x"));
    }

    void aPreRollLineKeepsTextAndSettings()
    {
        const QString line = preRollLineText("休憩です", {{500, "100"}, {521, "true"}});
        QCOMPARE(line, "休憩です,500:100,521:true");
        const std::vector<SettingsLine> settings = preRollLineFrom(line);
        // The text itself comes back as entry 0, so the settings begin at index 1.
        QCOMPARE(settings.size(), 3);
        QCOMPARE(settings[0].value, "休憩です");
        QCOMPARE(settings[2].number, 521);
        QCOMPARE(settings[2].value, "true");
        // A comma ends the text only where a setting with its number follows; here it is part of
        // the text, and the line stays one entry.
        QCOMPARE(preRollLineFrom("昼食、,そして休憩").size(), 1);
        QVERIFY(fitsPreRollLine("休憩") && !fitsPreRollLine("10:30") && !fitsPreRollLine("a,b"));
    }

    void theTextMovesAtTheSpeedOfTheOptions()
    {
        TickerRun::Pace pace{50ms, 3, 300, false};
        TickerRun run;
        run.start(1, start);
        run.advance(pace, start);
        QVERIFY(run.nextFrame(start) - start < 17ms); // a step is made in parts
        run.advance(pace, start + 1s);
        // A second holds 20 steps of 50 ms, and 20 * 3 is 60.
        QCOMPARE(run.way(), 60.0);
        pace.step = 6; // takes effect from here
        // No time has passed since the last call, so this only hands over the new step; the next
        // second then adds 20 * 6 = 120.
        run.advance(pace, start + 1s);
        run.advance(pace, start + 2s);
        QCOMPARE(run.way(), 180.0);
        // 120 of the 300 are left, which takes exactly one more second. The end also puts the way
        // back to 0.
        run.advance(pace, start + 2999ms);
        QVERIFY(run.isRunning());
        run.advance(pace, start + 3s);
        QVERIFY(!run.isRunning());
        QCOMPARE(run.way(), 0.0);
    }

    void passesAreCounted_data()
    {
        QTest::addColumn<int>("passes");
        QTest::addColumn<bool>("repeats");
        QTest::addColumn<int>("seconds"); // until it stops; 0: never
        // One pass over 300 takes 100 steps of 50 ms, or 5 seconds. Without repeating, the number
        // of passes does not count, so 5 passes still end after one.
        QTest::newRow("once") << 5 << false << 5;
        QTest::newRow("three times") << 3 << true << 15;
        QTest::newRow("without end") << 0 << true << 0;
    }
    void passesAreCounted()
    {
        QFETCH(const int, passes);
        QFETCH(const bool, repeats);
        TickerRun run;
        run.start(passes, start);
        int seconds = 0;
        // The first round falls on the start itself, so a run of 5 seconds takes six rounds, hence
        // the 1 taken off below. The limit of 60 seconds ends the loop for a run without end.
        for (auto now = start; run.isRunning() && now < start + 60s; now += 1s, ++seconds)
            run.advance({50ms, 3, 300, repeats}, now);
        QTEST(run.isRunning() ? 0 : seconds - 1, "seconds");
    }

    void oddPacesDoNoHarm()
    {
        TickerRun run;
        run.start(1, start);
        run.advance({0ms, 3, 300, false}, start); // as fast as a screen can show
        QVERIFY(run.nextFrame(start) > start);
        run.advance({0ms, 3, 300, false}, start + 1s);
        QVERIFY(!run.isRunning());
        run.start(1, start);
        run.advance({50ms, 0, 300, false}, start + 1s); // stands until it is stopped
        run.advance({50ms, 0, 300, false}, start + 1h);
        QVERIFY(run.isRunning() && run.way() == 0);
        // The time is the same as in the call before, so the huge step has moved nothing yet. It
        // takes the 50 ms of the next call to pass the end at 300.
        run.advance({50ms, 9999, 300, false}, start + 1h);
        run.advance({50ms, 9999, 300, false}, start + 1h + 50ms); // jumps to the end
        QVERIFY(!run.isRunning());
    }
};

VARNEL_TEST(TickerTest)
#include "TickerTest.moc"
