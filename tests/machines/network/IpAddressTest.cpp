/*
 * Checks how IPv4 addresses typed as text are judged, classified and turned into broadcast
 * addresses. In the data-driven tests the address is the name of the data row, and the test reads
 * it back from there as UTF-8.
 */
#include "TestMain.h"

#include "network/IpAddress.h"

class IpAddressTest : public QObject
{
    Q_OBJECT

private slots:
    void checksAndClassifies_data()
    {
        QTest::addColumn<IpCheck>("check");
        QTest::addColumn<IpClass>("kind");
        QTest::newRow("") << IpCheck::Empty << IpClass::Empty;
        for (const char *invalid :
             {"1.2.3", "1.2.3.4.5", "1..2.3", "1.2.3.", "a.b.c.d", "１.2.3.4", "0.1.2.3", "127.0.0.1",
              "256.1.1.1", "99999999999.1.1.1", " 1.2.3.4", "-1.2.3.4"})
            QTest::newRow(invalid) << IpCheck::Invalid << IpClass::Invalid;
        // Leading zeros are allowed in typed addresses.
        QTest::newRow("010.001.002.003") << IpCheck::Valid << IpClass::Private;
        QTest::newRow("172.20.0.1") << IpCheck::Valid << IpClass::Private;
        // The private range beginning with 172 ends at 172.31, so 32 is already global.
        QTest::newRow("172.32.0.1") << IpCheck::Valid << IpClass::Global;
        QTest::newRow("192.168.1.10") << IpCheck::Valid << IpClass::Private;
        QTest::newRow("192.168.100.5") << IpCheck::Valid << IpClass::RemoteConnection;
        // The class follows from the first numbers alone and can be Private for an address that
        // the check refuses, so it is no proof that an address is valid.
        QTest::newRow("10.999.1.1") << IpCheck::Invalid << IpClass::Private;
        QTest::newRow("203.0.113.5") << IpCheck::Valid << IpClass::Global;
    }
    void checksAndClassifies()
    {
        const QString address = QString::fromUtf8(QTest::currentDataTag());
        QTEST(CheckIpAddress(address), "check");
        QTEST(ClassifyIpAddress(address, false), "kind");
    }

    void leadingZerosAreNoOctalNumbers()
    {
        // Read as octal, 010 would be 8; here it has to be 10.
        QCOMPARE(hostAddress(u"192.168.001.010"), QHostAddress("192.168.1.10"));
        QVERIFY(hostAddress(u"192.168.1").isNull());
    }

    void theOtherVpnMovesTheRemoteNetwork()
    {
        // The flag moves the remote network from 192.168.100 to 192.168.123, and the old one
        // becomes an ordinary private network. ClassifyRemoteIpAddress() also tells which of the
        // two it is.
        QCOMPARE(ClassifyIpAddress(u"192.168.100.5", true), IpClass::Private);
        QCOMPARE(ClassifyIpAddress(u"192.168.123.5", true), IpClass::RemoteConnection);
        QCOMPARE(ClassifyRemoteIpAddress(u"192.168.123.5", true), IpClass::OtherRemoteConnection);
        QCOMPARE(ClassifyRemoteIpAddress(u"192.168.100.5", false), IpClass::RemoteConnection);
    }

    void broadcastAddressFollowsTheClass_data()
    {
        QTest::addColumn<QString>("broadcast");
        QTest::newRow("10.1.2.3") << "10.255.255.255";
        // The first number decides how much is kept: one number for 10 and 126, two for 172, three
        // for 192 and 224. An address ending in 255 is therefore not always a broadcast address,
        // as here.
        QTest::newRow("126.1.1.255") << "126.255.255.255";
        QTest::newRow("172.16.5.9") << "172.16.255.255";
        QTest::newRow("192.168.1.20") << "192.168.1.255";
        QTest::newRow("224.0.0.1") << "224.0.0.255";
    }
    void broadcastAddressFollowsTheClass()
    {
        const QString address = QString::fromUtf8(QTest::currentDataTag());
        QFETCH(QString, broadcast);
        QCOMPARE(broadcastAddressOf(address), broadcast);
        QVERIFY(isBroadcastAddress(broadcast));
        QVERIFY(!isBroadcastAddress(address));
        QCOMPARE(hostAddress(address).toString(), address);
    }
};

VARNEL_TEST(IpAddressTest)
#include "IpAddressTest.moc"
