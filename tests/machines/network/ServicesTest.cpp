/*
 * Goes through all services and channels and checks that no port is given out twice.
 */
#include "TestMain.h"

#include "network/Services.h"

#include <QSet>

class ServicesTest : public QObject
{
    Q_OBJECT

private slots:
    void channelsNeverShareAPort()
    {
        QSet<quint16> taken;
        for (const ServiceRule &rule : allServices()) {
            // A service that has its design port on channel 1 too doesn't move with the channel.
            // It is tried once, as further channels would make it clash with itself.
            const bool moves = portOf(rule.service, 1) != designPort(rule.service);
            for (int channel = 0; channel < (moves ? 12 : 1); ++channel) {
                const quint16 port = portOf(rule.service, channel);
                QVERIFY2(!taken.contains(port), qPrintable(QString::number(port)));
                taken.insert(port);
            }
        }
        QCOMPARE(portOf(Service::Display, 11), 7811);
        QCOMPARE(portOf(Service::PreRoll, 11), 7840);
        QCOMPARE(portOf(Service::Inquiry, 11), 6715);
    }
};

VARNEL_TEST(ServicesTest)
#include "ServicesTest.moc"
