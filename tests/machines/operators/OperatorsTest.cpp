/*
 * Checks the contact line and the clock for taking turns. A contact message is written for a group
 * by contactText() and read by contactLineFrom(), which decides whether and with which heading a
 * PC shows it. The turn clock is given its times as arguments, so a run of hours needs no waiting.
 */
#include "TestMain.h"

#include "operators/ContactLine.h"
#include "operators/TurnClock.h"

using namespace std::chrono_literals;

class OperatorsTest : public QObject
{
    Q_OBJECT

private slots:
    void aContactMessageIsReadByItsGroup_data()
    {
        QTest::addColumn<ContactGroup>("group");
        QTest::addColumn<QString>("message");
        QTest::addColumn<QString>("inInputGroup");
        QTest::addColumn<QString>("elsewhere");
        QTest::newRow("everybody") << ContactGroup::Everybody << "水です"
                                   << "【利用者】水です"
                                   << "水です";
        QTest::newRow("input group") << ContactGroup::InputGroup << "水です"
                                     << "水です"
                                     << "-";
        QTest::newRow("users") << ContactGroup::Users << "水です"
                               << "【入力者】⇒【利用者】水です"
                               << "水です";
        // A caution is shown everywhere although it is addressed to the input group, unlike the
        // ordinary message above.
        QTest::newRow("caution") << ContactGroup::InputGroup << "【-注意-①】字幕"
                                 << "【-注意-①】字幕"
                                 << "【-注意-①】字幕";
        QTest::newRow("empty") << ContactGroup::InputGroup << ""
                               << ""
                               << "-";
        QTest::newRow("empty to all") << ContactGroup::Everybody << ""
                                      << "【利用者】"
                                      << "";
    }
    void aContactMessageIsReadByItsGroup()
    {
        QFETCH(const ContactGroup, group);
        QFETCH(const QString, message);
        const QString text = contactText(message, group);
        // "-" stands for no line at all. An empty message is a different result, as it does give a
        // line, with empty text.
        QTEST(contactLineFrom(text, true).value_or("-"), "inInputGroup");
        QTEST(contactLineFrom(text, false).value_or("-"), "elsewhere");
    }

    void turnsComeAndAreAnnounced()
    {
        const TurnClock::Time start = TurnClock::Clock::now();
        TurnClock turns;
        turns.start(5min, start);
        // The warning is due 30 s before the turn and is given once, so the call a second later
        // gets nothing.
        QVERIFY(!turns.takeWarning(start + 4min + 29s));
        QVERIFY(turns.takeWarning(start + 4min + 30s));
        QVERIFY(!turns.takeWarning(start + 4min + 31s));
        QVERIFY(!turns.takeTurn(start + 4min + 59s));
        QVERIFY(turns.takeTurn(start + 5min + 1s));
        // The next turn counts from when the last one was due, not from the late call: 10:00 -
        // 5:01 = 4:59. Taking a turn also readies the warning for the next one.
        QCOMPARE(turns.left(start + 5min + 1s), 4min + 59s);
        QVERIFY(!turns.takeWarning(start + 5min + 1s));
        QVERIFY(turns.takeWarning(start + 9min + 30s));

        // After a sleep of the PC one call is enough.
        QVERIFY(turns.takeTurn(start + 42min));
        QVERIFY(!turns.takeTurn(start + 42min + 1s));
        // The turns keep to their grid of five minutes: after 42 minutes the next is due at 45.
        QCOMPARE(turns.left(start + 42min), 3min);

        // The 2 minutes left at 43 are kept over the pause, so the next turn moves to 92.
        turns.pause(start + 43min);
        turns.resume(start + 90min);
        QCOMPARE(turns.left(start + 90min), 2min);
    }

    void turnsOfNoLengthCallNobody()
    {
        const TurnClock::Time start = TurnClock::Clock::now();
        TurnClock turns;
        turns.start(0min, start);
        QVERIFY(!turns.takeTurn(start + 1h) && !turns.takeWarning(start + 1h));
        // With no length set, the time left stays at zero instead of going negative.
        QCOMPARE(turns.left(start + 1h), 0s);
    }
};

VARNEL_TEST(OperatorsTest)
#include "OperatorsTest.moc"
