#pragma once

#include "platform/UdpService.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>

#include <deque>
#include <optional>

/// What one call sends: datagrams, and the pauses between them.
class Parcel
{
public:
    /// What waits for one another. Everything that has a port of its own is a kind of its own.
    using Kind = quint16;

    /// The tag names the call in the notice that a failure gives.
    explicit Parcel(QString failureTag = {}) : tag(std::move(failureTag)) {}

    /// Another tag for what is added from here on.
    Parcel &failAs(const QString &failureTag);

    /// The port number is that of the service at the other PC.
    Parcel &add(UdpService &from, const QHostAddress &to, quint16 port, const QByteArray &datagram);
    Parcel &pause(int milliseconds);
    bool isEmpty() const { return datagrams.empty(); }

    /// Nothing else waits for this parcel: its pauses are long, or its datagrams of many kinds.
    Parcel &apart();

    /// The kind of its first datagram, unless it stands apart.
    Kind kind() const;

private:
    friend class SendingQueue;

    struct Datagram
    {
        QPointer<UdpService> from;
        QHostAddress to;
        quint16 port;
        QByteArray bytes;
        int pauseBefore;
        QString tag;
    };

    QString tag;
    bool standsApart = false;
    int nextPause = 0;
    std::deque<Datagram> datagrams;
    QStringList failedTags;
    qint64 givenAt = 0;
};

/// Sends parcels of one kind, one after the other.
class SendingQueue : public QObject
{
    Q_OBJECT

public:
    /// Pauses spread one line's copies in time. They give way while a later parcel has waited this
    /// long (ms), so that fast typing never falls further and further behind.
    static constexpr int patience = 300;

    SendingQueue();

    void send(Parcel parcel);
    bool isEmpty() const { return parcels.empty(); }
    /// Sends what is due.
    void goOn();

signals:
    void failed(const QString &tag);

private:
    int sendNext();

    std::deque<Parcel> parcels;
    QTimer waiting;
    QElapsedTimer clock;
    bool sending = false;
    qint64 sentAt = 0;
    std::optional<qint64> refusedSince;
};
