/*
 * Checks with made-up times that FlowPace keeps a rate, given in steps a minute, though its
 * callers come late.
 */
#include "TestMain.h"

#include "prerolls/FlowPace.h"

using namespace std::chrono_literals;

class FlowPaceTest : public QObject
{
    Q_OBJECT

private slots:
    void keepsItsRateThroughAnHour_data()
    {
        QTest::addColumn<int>("rate");
        for (const int rate : {10, 130, 700, 1000, 2000})
            QTest::addRow("%d", rate) << rate;
    }

    void keepsItsRateThroughAnHour()
    {
        QFETCH(int, rate);
        milliseconds now = 5s;
        FlowPace pace(rate, now);
        int steps = 0;
        // Each call comes 0 to 15 ms late. If that were not taken off later waits, the fast rates
        // would fall far behind.
        for (; now < 1h + 5s; ++steps)
            now += pace.next(now) + milliseconds(steps * 7 % 16); // timers are late
        QVERIFY2(std::abs(steps - rate * 60) <= rate * 60 / 100, qPrintable(QString::number(steps)));
    }

    void afterAStandstillItDoesNotRush()
    {
        FlowPace pace(600, 0ms);
        QCOMPARE(pace.next(0ms), 100ms);
        // 30 ms late, so 70 ms remain until 200 ms.
        QCOMPARE(pace.next(130ms), 70ms);
        // The steps missed meanwhile are dropped, not made up for.
        QCOMPARE(pace.next(60s), 100ms);
    }
};

VARNEL_TEST(FlowPaceTest)
#include "FlowPaceTest.moc"
