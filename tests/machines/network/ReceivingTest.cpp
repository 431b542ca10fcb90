/*
 * Follows a datagram from its arrival to the line that is shown. receive() judges it by the rule
 * of its service, the options and the sender, and hands out clear text; DropPrevention then
 * removes copies and restores the order of numbered lines. The allowances, which limit how much
 * senders may take, are tried on their own. The tests pass time points in instead of waiting, so
 * minutes go by at once and the results don't depend on how fast the PC is.
 */
#include "TestMain.h"

#include "network/Allowance.h"
#include "network/DropPrevention.h"
#include "network/ReceiveFrame.h"
#include "text/Cp932.h"
#include "text/WireText.h"

class ReceivingTest : public QObject
{
    Q_OBJECT

    using Kind = Arrival::Kind;
    const DatagramCipher cipher{toCp932("海辺の小径を歩く白い猫達")};

    static Arrival take(Service service, const QByteArray &datagram, const ReceiveOptions &options = {},
                        const QString &sender = "192.168.1.2")
    {
        return receive(ruleOf(service), options, datagram, sender);
    }

private slots:
    void limitsCountTheBytesOfTheWire()
    {
        // The limit itself is already too long: 1023 bytes pass and 1024 don't. It belongs to the
        // service, as Partner stops at 256 and PreRoll still takes 60000.
        QCOMPARE(take(Service::Display, QByteArray(1023, 'a')).kind, Kind::Text);
        QCOMPARE(take(Service::Display, QByteArray(1024, 'a')).kind, Kind::TooLong);
        QCOMPARE(take(Service::Partner, QByteArray(255, 'a')).kind, Kind::Text);
        QCOMPARE(take(Service::Partner, QByteArray(256, 'a')).kind, Kind::TooLong);
        QCOMPARE(take(Service::PreRoll, QByteArray(60000, '1')).kind, Kind::Text);
    }

    void aFloodTakesNothingFromTheOthers()
    {
        using namespace std::chrono_literals;
        // A datagram counts for at least 1000 bytes, however short it is. The one-byte datagrams
        // below therefore cost 1000 each: 30 fit into the reserve, and one more becomes free each
        // second.
        Allowance allowance({.bytesPerSecond = 1000, .bytesAtOnce = 30000, .leastBytes = 1000});
        const auto taken = [&](const QString &sender, Allowance::Clock::time_point now) {
            int count = 0;
            while (allowance.take(sender, 1, now))
                ++count;
            return count;
        };
        const auto start = Allowance::Clock::now();
        QCOMPARE(taken("one", start), 30);
        QCOMPARE(taken("two", start), 30);
        // 5.5 s bring back 5500 bytes, enough for five datagrams with 500 bytes over.
        QCOMPARE(taken("one", start + 5500ms), 5);
        // Refilling alone would allow one datagram at 6 s, from the 500 bytes left and 500 new
        // ones. None passes, so a sender that goes on trying after a refusal is kept out.
        for (auto now = start + 6s; now < start + 10s; now += 500ms)
            QCOMPARE(taken("one", now), 0); // it goes on and on
        int forged = 0;
        for (int sender = 0; sender < 1000; ++sender)
            forged += taken(QString::number(sender), start + 5s);
        QVERIFY2(forged <= 13 * 30, "a thousand forged senders have the shares of a few");
        // Sender "two" used up its reserve at the start and gets ten for 10.5 s, so the thousand
        // others took nothing from it.
        QCOMPARE(taken("two", start + 10500ms), 10);
        QCOMPARE(taken("three", start + 60s), 30); // the flood is over
    }

    void aCrowdIsAFloodAndOneWhoSpeaksSteadilyIsNot()
    {
        using namespace std::chrono_literals;
        StrangersAllowance allowance({.bytesPerSecond = 20, .bytesAtOnce = 100, .leastBytes = 1});
        auto now = Allowance::Clock::now();
        // Each sends ten a second, for a minute.
        const auto taken = [&](int senders, bool besideFlood = false) {
            int count = 0;
            // 600 turns of 100 ms make up the minute. The time lives outside the lambda, so each
            // call goes on where the one before ended, with whatever that one left of the
            // allowance.
            for (int turn = 0; turn < 600; ++turn, now += 100ms) {
                for (int flood = 0; besideFlood && flood < 100; ++flood)
                    allowance.take("flood", 1, now);
                for (int sender = 0; sender < senders; ++sender)
                    count += allowance.take(QString::number(sender), 1, now);
            }
            return count;
        };
        // Three senders with 600 turns each make 1800, so not one datagram is refused. The next
        // check has a flood of a hundred datagrams a turn beside a single sender, who still loses
        // none.
        QCOMPARE(taken(3), 1800);
        QCOMPARE(taken(1, true), 600);
        // The crowd offers 24 x 600 = 14400 datagrams, of which fewer than 400 may pass.
        QVERIFY2(taken(24) < 400, "no more than their reserve, and no drips");
        QVERIFY2(taken(1) > 590, "the crowd is gone");
    }

    void broadcastsDontComeBack()
    {
        const ReceiveOptions all{.sendsToAllGroups = true};
        // While sending to all groups, a Display text from a broadcast address is turned away. The
        // check for punch words comes first, and Monitor takes such texts as usual.
        QCOMPARE(take(Service::Display, "a", all, "192.168.1.255").kind, Kind::FromBroadcast);
        QCOMPARE(take(Service::Display, punchWord, all, "192.168.1.255").kind, Kind::Punch);
        QCOMPARE(take(Service::Monitor, "a", all, "192.168.1.255").kind, Kind::Text);
    }

    void punchWordsAreNeverEnciphered()
    {
        const ReceiveOptions options{.cipher = &cipher};
        // The words are recognised although a cipher is set and they come in clear. They must
        // match exactly, as a single space at the end makes the last one ordinary text.
        QCOMPARE(take(Service::Display, "$UPP1$", options).kind, Kind::Punch);
        QCOMPARE(take(Service::Monitor, "$UPP2$", options).kind, Kind::PunchAnswer);
        QCOMPARE(take(Service::Monitor, "$UPP1$ ").kind, Kind::Text);
    }

    void textsComeOutClear()
    {
        const ReceiveOptions options{.cipher = &cipher};
        const QByteArray text = toCp932("字幕");
        QCOMPARE(take(Service::Display, cipher.encrypt(text), options).text, text);
        // A clear text where an enciphered one is expected comes out empty rather than garbled.
        QCOMPARE(take(Service::Display, text, options).text, QByteArray());
        for (const QByteArray &ofLocalProgram : {text, cipher.encrypt(text)})
            QCOMPARE(take(Service::Palette, ofLocalProgram, options, "127.0.0.1").text, text);
        QCOMPARE(take(Service::Undo, "undo", options).text, QByteArray("undo"));
        // The text ends at the zero byte, which drops the "b", and the control byte before it
        // becomes "@".
        QCOMPARE(take(Service::Display, QByteArray("a\x01\0b", 4)).text, QByteArray("a@"));
    }

    void invalidBytesAreReplaced_data()
    {
        QTest::addColumn<QByteArray>("bytes");
        QTest::addColumn<QByteArray>("clean");
        QTest::newRow("tab") << QByteArray("a\tb") << QByteArray("a b");
        QTest::newRow("control") << QByteArray("a\x01\r\n") << QByteArray("a@\r\n");
        QTest::newRow("trail byte") << QByteArray("\x82\xA0\x83\x80") << QByteArray("\x82\xA0\x83\x80");
        // A byte that may end a two-byte character is valid only behind a lead byte. So \xA0 is
        // replaced where it stands alone and kept in the pair \x82\xA0.
        QTest::newRow("lone") << QByteArray("\xA0\x82\xA0\xA0\x80\xFE") << QByteArray("@\x82\xA0@@@");
    }

    void invalidBytesAreReplaced()
    {
        QFETCH(QByteArray, bytes);
        QFETCH(QByteArray, clean);
        QCOMPARE(ReplaceInvalidBytes(bytes), clean);
    }

    // Only the pair "\r\n" becomes a mark; a lone "\n" stays.
    void lineBreaksCanBeMarked() { QCOMPARE(MarkLineBreaks("a\r\nb\nc"), "a■b\nc"); }

    void copiesAreShownOnceInTheirOrder_data()
    {
        QTest::addColumn<int>("slot");
        QTest::addColumn<QStringList>("arriving"); // a number is a pause in milliseconds
        QTest::addColumn<QStringList>("shown");    // "!" after a gap
        const auto row = [](const char *name, int slot, const char *arriving, const char *shown) {
            QTest::newRow(name) << slot << QString(arriving).split(u' ') << QString(shown).split(u' ');
        };
        row("copies", 1, "1a 1a 2a 2a 1a 2a", "1a 2a");
        row("copy of an old line", 1, "1a 2b 3c 4d 1a 5e", "1a 2b 3c 4d 5e");
        row("overtaken", 1, "1a 3c 4d 2b 5e", "1a 2b 3c 4d 5e");
        row("lost", 1, "1a 3c 4d 300 5e", "1a 3c! 4d 5e");
        row("given up too early", 1, "1a 3c 300 2b 4d", "1a 3c! 2b 4d");
        // The digits start over after ten lines, so the second 1a is a new line in spite of its
        // equal text.
        row("same text ten lines later", 1, "1a 2 3 4 5 6 7 8 9 0 1a", "1a 2 3 4 5 6 7 8 9 0 1a");
        row("sender started again", 1, "1a 2b 3c 4d 5e 6f 7g 5000 1a 300 2x", "1a 2b 3c 4d 5e 6f 7g 1a! 2x");
        // 5 s later 2b still passes for a copy. After 30 s more the same 1a counts as new, and it
        // is shown at once, without a wait.
        row("and says the same", 1, "1a 2b 5000 2b 30000 1a 2b", "1a 2b 1a! 2b");
        // In slot 0 the digits don't order the lines: 3b follows 7a with neither a wait nor a gap.
        // Copies are still dropped until some time has passed.
        row("strangers at the same time", 0, "7a 3b 3b 7a 3b 5000 7a", "7a 3b 7a");
    }

    void copiesAreShownOnceInTheirOrder()
    {
        QFETCH(int, slot);
        QFETCH(QStringList, arriving);
        QFETCH(QStringList, shown);
        DropPrevention lines;
        DropPrevention::Time now{std::chrono::hours(1)};
        QStringList due;
        const auto takeDue = [&] {
            for (const DropPrevention::Line &line : lines.takeDue(now))
                due.append(line.text + (line.afterGap ? "!" : ""));
        };
        for (const QString &text : arriving) {
            // A line has a digit and at most one letter here, so anything longer is a pause.
            if (text.size() > 2)
                now += std::chrono::milliseconds(text.toInt());
            else
                lines.receive(slot, "10.0.0.5", text.toLatin1(), now);
            takeDue();
        }
        QCOMPARE(due, shown);
        // By the end of every row nothing may be held back any longer.
        QVERIFY(!lines.restOfWait(now));
        QCOMPARE(lines.receive(slot, "10.0.0.5", "no digit", now), DropPrevention::Arrival::NoDigit);
    }

    void ownLinesCountFromOne()
    {
        DropPrevention own;
        // After 9 comes 0 and then 1 again, which is the order the receiving side expects.
        for (const int digit : {1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 1})
            QCOMPARE(own.nextDigit(), digit);
    }
};

VARNEL_TEST(ReceivingTest)
#include "ReceivingTest.moc"
