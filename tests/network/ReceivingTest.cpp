/*
 * Feeds hand-made datagrams to receive and compares the kind of arrival and the text that come
 * out. No socket takes part: the helper take looks up the rule of a service and passes it on with
 * the options, the bytes and a sender's address. The later tests call the byte cleaning, the
 * marking of line breaks and DropPrevention directly. DropPrevention remembers what it was given,
 * so the order of calls on one object matters there, while each call of take stands alone.
 */
#include "TestMain.h"

#include "network/DropPrevention.h"
#include "network/ReceiveFrame.h"
#include "text/Cp932.h"
#include "text/WireText.h"

class ReceivingTest : public QObject
{
    Q_OBJECT

    using Kind = Arrival::Kind;
    // Twelve double-byte characters, so 24 bytes in CP932. The options hold only a pointer to this
    // object, so it has to outlive them; as a member it does.
    const DatagramCipher cipher{toCp932("海辺の小径を歩く白い猫達")};

    // The default sender is an ordinary host. Tests of broadcasts pass an address ending in .255
    // instead.
    static Arrival take(Service service, const QByteArray &datagram, const ReceiveOptions &options = {},
                        const QString &sender = "192.168.1.2")
    {
        return receive(ruleOf(service), options, datagram, sender);
    }

private slots:
    // Each limit is tested from both sides: a display text may have 1023 bytes but not 1024, a
    // partner's 255 but not 256. A pre-roll of 60000 bytes still passes.
    void limitsCountTheBytesOfTheWire()
    {
        QCOMPARE(take(Service::Display, QByteArray(1023, 'a')).kind, Kind::Text);
        QCOMPARE(take(Service::Display, QByteArray(1024, 'a')).kind, Kind::TooLong);
        QCOMPARE(take(Service::Partner, QByteArray(255, 'a')).kind, Kind::Text);
        QCOMPARE(take(Service::Partner, QByteArray(256, 'a')).kind, Kind::TooLong);
        QCOMPARE(take(Service::PreRoll, QByteArray(60000, '1')).kind, Kind::Text);
    }

    void optionsCloseAService()
    {
        // A closed service drops even the punch word, which would otherwise get through.
        QCOMPARE(take(Service::Display, punchWord, {.isOpen = false}).kind, Kind::Dropped);
        // An unknown peer is turned away by the undo service only; the same option lets a display
        // text pass in the next line.
        QCOMPARE(take(Service::Undo, "undo", {.knowsPeer = false}).kind, Kind::Dropped);
        QCOMPARE(take(Service::Display, "a", {.knowsPeer = false}).kind, Kind::Text);
        const ReceiveOptions all{.sendsToAllGroups = true};
        // When this side sends to all groups, a display text from the broadcast address gets a
        // kind of its own. A punch word from there is still a punch, and the monitor service takes
        // the text as usual.
        QCOMPARE(take(Service::Display, "a", all, "192.168.1.255").kind, Kind::FromBroadcast);
        QCOMPARE(take(Service::Display, punchWord, all, "192.168.1.255").kind, Kind::Punch);
        QCOMPARE(take(Service::Monitor, "a", all, "192.168.1.255").kind, Kind::Text);
    }

    // The words are recognised as they arrive, although a cipher is set. They must match to the
    // last byte: one blank behind the word makes it an ordinary text.
    void punchWordsAreNeverEnciphered()
    {
        const ReceiveOptions options{.cipher = &cipher};
        QCOMPARE(take(Service::Display, "$UPP1$", options).kind, Kind::Punch);
        QCOMPARE(take(Service::Monitor, "$UPP2$", options).kind, Kind::PunchAnswer);
        QCOMPARE(take(Service::Monitor, "$UPP1$ ").kind, Kind::Text);
    }

    void textsComeOutClear()
    {
        const ReceiveOptions options{.cipher = &cipher};
        const QByteArray text = toCp932("字幕");
        QCOMPARE(take(Service::Display, cipher.encrypt(text), options).text, text);
        // Plain text that arrives while a cipher is set comes out empty, not as it was sent.
        QCOMPARE(take(Service::Display, text, options).text, QByteArray());
        // The undo service takes its word unenciphered even when a cipher is given.
        QCOMPARE(take(Service::Undo, "undo", options).text, QByteArray("undo"));
        // The length of 4 is passed because the bytes hold a zero. The text ends at that zero, so
        // b is lost, and the control byte before it turns into @.
        QCOMPARE(take(Service::Display, QByteArray("a\x01\0b", 4)).text, QByteArray("a@"));
    }

    void invalidBytesAreReplaced_data()
    {
        QTest::addColumn<QByteArray>("bytes");
        QTest::addColumn<QByteArray>("clean");
        QTest::newRow("tab") << QByteArray("a\tb") << QByteArray("a b");
        QTest::newRow("control") << QByteArray("a\x01\r\n") << QByteArray("a@\r\n");
        // 0x80 is valid as the second byte of a pair, so 83 80 stays whole.
        QTest::newRow("trail byte") << QByteArray("\x82\xA0\x83\x80") << QByteArray("\x82\xA0\x83\x80");
        // 82 A0 is a pair and stays. The A0 before it and the A0, 80 and FE behind it belong to no
        // pair, and each becomes one @.
        QTest::newRow("lone") << QByteArray("\xA0\x82\xA0\xA0\x80\xFE") << QByteArray("@\x82\xA0@@@");
    }

    void invalidBytesAreReplaced()
    {
        QFETCH(QByteArray, bytes);
        QFETCH(QByteArray, clean);
        QCOMPARE(ReplaceInvalidBytes(bytes), clean);
    }

    // Only the pair \r\n is marked; the single \n stays a line break.
    void lineBreaksCanBeMarked() { QCOMPARE(MarkLineBreaks("a\r\nb\nc"), "a■b\nc"); }

    void copiesAreShownOnceAndGapsNoticed()
    {
        using Line = DropPrevention::Line::Kind;
        struct Case
        {
            const char *text;
            Line kind;
            bool afterGap;
        };
        // One object takes the whole sequence, since every verdict depends on the lines before it.
        // 4b follows 2a, so 3 is missing and the gap is reported; 5c follows 4b without one. The
        // second 1a comes after 2a and is therefore a late copy, not a plain one.
        DropPrevention member;
        for (const Case &expected : {Case{"1a", Line::New, false},
                                     {"1a", Line::Copy, false},
                                     {"2a", Line::New, false},
                                     {"1a", Line::LateCopy, false},
                                     {"2a", Line::Copy, false},
                                     {"4b", Line::New, true},
                                     {"5c", Line::New, false},
                                     {"c", Line::NoDigit, false}}) {
            const DropPrevention::Line line = member.receive(8, expected.text);
            QVERIFY2(line.kind == expected.kind && line.afterGap == expected.afterGap, expected.text);
        }
        // Under the number 0 no gap is reported when 3 follows 7, and only the last line counts
        // for copies: 7a is new again once 3b has come between.
        DropPrevention strangers;
        QCOMPARE(strangers.receive(0, "7a").kind, Line::New);
        QCOMPARE(strangers.receive(0, "3b").afterGap, false);
        QCOMPARE(strangers.receive(0, "3b").kind, Line::Copy);
        QCOMPARE(strangers.receive(0, "7a").kind, Line::New);
    }

    void ownLinesCountFromOne()
    {
        // The digit after 9 is 0, not 10, and counting goes on with 1.
        DropPrevention own;
        for (const int digit : {1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 1})
            QCOMPARE(own.nextDigit(), digit);
    }
};

VARNEL_TEST(ReceivingTest)
#include "ReceivingTest.moc"
