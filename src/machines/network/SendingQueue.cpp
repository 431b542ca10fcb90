#include "network/SendingQueue.h"

#include "network/Services.h"

#include <QScopedValueRollback>

namespace {

/// After so long (ms) a datagram that finds no room is given up. Systems make room again after three
/// seconds, when they see that a PC isn't there.
constexpr int longestRefusal = 4000;

} // namespace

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

Parcel &Parcel::apart()
{
    standsApart = true;
    return *this;
}

Parcel::Kind Parcel::kind() const
{
    if (standsApart)
        return 0;
    const Service service = serviceAt(datagrams.front().port);
    const bool changesCaptions = service == Service::Undo || service == Service::DisplayCorrection;
    return designPort(changesCaptions ? Service::Display : service);
}

SendingQueue::SendingQueue()
{
    clock.start();
    waiting.setSingleShot(true);
    waiting.setTimerType(Qt::PreciseTimer);
    connect(&waiting, &QTimer::timeout, this, &SendingQueue::goOn);
}

void SendingQueue::send(Parcel parcel)
{
    parcel.givenAt = clock.elapsed();
    parcels.push_back(std::move(parcel));
    if (!waiting.isActive())
        goOn();
}

void SendingQueue::goOn()
{
    if (sending) // a notice of a failure may send something itself
        return;
    const QScopedValueRollback guard(sending, true);
    while (!parcels.empty()) {
        const int pause = sendNext();
        if (pause > 0) {
            waiting.start(pause);
            return;
        }
    }
}

/// How long (ms) the next datagram has still to wait; 0 when it has left.
int SendingQueue::sendNext()
{
    Parcel &parcel = parcels.front();
    const Parcel::Datagram &next = parcel.datagrams.front();
    const qint64 now = clock.elapsed();
    const bool laterOneWaits = parcels.size() > 1 && now - parcels[1].givenAt > patience;
    if (const qint64 due = sentAt + next.pauseBefore; due > now && !laterOneWaits)
        return int(due - now);

    const bool sent = !next.from || next.from->send(next.to, next.port, next.bytes);
    if (!sent && next.from->isBusy()) {
        refusedSince = refusedSince.value_or(now);
        if (now - *refusedSince < longestRefusal)
            return 1;
    }
    refusedSince.reset();
    sentAt = now;
    if (!sent && !parcel.failedTags.contains(next.tag)) {
        parcel.failedTags.append(next.tag);
        emit failed(next.tag);
    }
    parcel.datagrams.pop_front();
    if (parcel.datagrams.empty())
        parcels.pop_front();
    return 0;
}
