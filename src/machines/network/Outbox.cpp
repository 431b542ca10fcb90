#include "network/Outbox.h"

#include <QThread>

Parcel &Parcel::failAs(const QString &failureTag)
{
    tag = failureTag;
    return *this;
}

Parcel &Parcel::add(UdpService &from, const QHostAddress &to, quint16 port, const QByteArray &datagram)
{
    datagrams.push_back({&from, to, port, datagram, nextPause, tag});
    nextPause = 0;
    return *this;
}

Parcel &Parcel::pause(int milliseconds)
{
    nextPause += milliseconds;
    return *this;
}

Outbox::Outbox(QObject *parent) : QObject(parent)
{
    clock.start();
    pauseEnd.setSingleShot(true);
    pauseEnd.setTimerType(Qt::PreciseTimer);
    connect(&pauseEnd, &QTimer::timeout, this, &Outbox::goOn);
}

void Outbox::send(Parcel parcel)
{
    if (parcel.isEmpty())
        return;
    parcel.givenAt = clock.elapsed();
    parcels.push_back(std::move(parcel));
    if (!pauseEnd.isActive() && !sending)
        goOn();
}

void Outbox::send(UdpService &from, const QHostAddress &to, quint16 port, const QByteArray &datagram,
                  const QString &failureTag)
{
    send(std::move(Parcel(failureTag).add(from, to, port, datagram)));
}

void Outbox::finish()
{
    pauseEnd.stop();
    while (const int pause = sendUntilPause())
        QThread::msleep(pause);
}

void Outbox::goOn()
{
    if (const int pause = sendUntilPause())
        pauseEnd.start(pause);
}

/// The length of the pause before the next datagram; 0 when everything is sent.
int Outbox::sendUntilPause()
{
    sending = true; // a notice of a failure may send something itself
    int pause = 0;
    while (!parcels.empty() && pause == 0) {
        Parcel &parcel = parcels.front();
        const bool laterOneWaits = parcels.size() > 1 && clock.elapsed() - parcels[1].givenAt > patience;
        Parcel::Datagram &next = parcel.datagrams.front();
        pause = laterOneWaits ? 0 : std::exchange(next.pauseBefore, 0);
        if (pause > 0)
            break;
        const bool sent = !next.from || next.from->send(next.to, next.port, next.bytes);
        if (!sent && next.from->isBusy() && ++busyTurns < 500) {
            pause = 1; // the system has no room just now
            break;
        }
        busyTurns = 0;
        if (!sent && !parcel.failedTags.contains(next.tag)) {
            parcel.failedTags.append(next.tag);
            emit failed(next.tag);
        }
        parcel.datagrams.pop_front();
        if (parcel.datagrams.empty())
            parcels.pop_front();
    }
    sending = false;
    return pause;
}
