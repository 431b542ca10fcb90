/*
 * Sends parcels of datagrams through an Outbox from one local UDP socket to another and looks at
 * what arrives in the shared list of texts. The sockets are opened once for all tests, while the
 * list and the clock start afresh before each. Datagrams arrive through the event loop, so the
 * tests wait for them with the QTRY macros instead of comparing at once.
 */
#include "TestMain.h"

#include "network/Outbox.h"

class OutboxTest : public QObject
{
    Q_OBJECT

    const QHostAddress here{QHostAddress::LocalHost};
    UdpService from{0}, to{0};
    QElapsedTimer clock;
    QList<QByteArray> texts;

    Parcel copies(const QByteArray &text, int count, int pause)
    {
        Parcel parcel(text);
        for (int i = 0; i < count; ++i)
            parcel.pause(i == 0 ? 0 : pause).add(from, here, to.port(), text);
        return parcel;
    }

private slots:
    void initTestCase()
    {
        // Both sockets must be open before copies() runs, since it writes the port of the
        // receiving one into each datagram.
        QVERIFY(from.open(here, 0));
        QVERIFY(to.open(here, 0));
        connect(&to, &UdpService::received, this,
                [this](const QByteArray &datagram) { texts.append(datagram); });
    }

    void init()
    {
        texts.clear();
        clock.start();
    }

    void keepsOrderAndPausesWithoutHoldingTheCaller()
    {
        Outbox outbox;
        outbox.send(copies("a", 3, 30));
        outbox.send(copies("b", 2, 30));
        QVERIFY(!outbox.isEmpty());
        QTRY_COMPARE(texts.size(), 5);
        QCOMPARE(texts, (QList<QByteArray>{"a", "a", "a", "b", "b"}));
        // The first copy of a parcel has no pause, so "a" brings two and "b" one: 3 x 30 = 90 ms.
        // The bound of 85 leaves a little room for coarse timers.
        QVERIFY2(clock.elapsed() >= 85, "three pauses of 30 ms");
    }

    void fastSendersDoNotFallFurtherBehind()
    {
        Outbox outbox;
        for (int i = 0; i < 20; ++i) { // 3 s of pauses, given within 1 s: 2 s would be left
            outbox.send(copies(QByteArray::number(i), 4, 50));
            QTest::qWait(50);
        }
        // The limit lies below the 2 s that full pauses would still need, so the outbox has to
        // shorten them once it is behind.
        QTRY_VERIFY_WITH_TIMEOUT(outbox.isEmpty(), 1200);
        QTRY_COMPARE(texts.size(), 80);
        QVERIFY(std::is_sorted(texts.begin(), texts.end(),
                               [](const auto &a, const auto &b) { return a.toInt() < b.toInt(); }));
    }

    void reportsOneFailureACallAndGoesOn()
    {
        Outbox outbox;
        QStringList failures;
        // The slot sends from within the signal, so the outbox must bear a new parcel while it is
        // still busy with the failing one. Two datagrams without an address give one report, and
        // "arrives" still goes out before "notice".
        connect(&outbox, &Outbox::failed, this, [&](const QString &tag) {
            failures.append(tag);
            outbox.send(std::move(Parcel("other").add(from, here, to.port(), "notice")));
        });
        Parcel parcel("30");
        parcel.add(from, QHostAddress(), to.port(), "lost").add(from, QHostAddress(), to.port(), "lost");
        outbox.send(std::move(parcel.add(from, here, to.port(), "arrives")));
        QTRY_COMPARE(texts, (QList<QByteArray>{"arrives", "notice"}));
        QCOMPARE(failures, QStringList("30"));
    }

    void finishSendsTheRest()
    {
        Outbox outbox;
        outbox.send(copies("a", 3, 20));
        outbox.finish();
        // Nothing has run the event loop since send(), so finish() itself must have sent
        // everything before it returned.
        QVERIFY(outbox.isEmpty());
        QTRY_COMPARE(texts.size(), 3);
    }
};

VARNEL_TEST(OutboxTest)
#include "OutboxTest.moc"
