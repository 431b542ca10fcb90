#pragma once

#include "platform/UdpService.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>

#include <deque>

/// What one call sends: datagrams, and the pauses between them.
class Parcel
{
public:
    /// The tag names the call in the notice that a failure gives.
    explicit Parcel(QString failureTag = {}) : tag(std::move(failureTag)) {}

    /// Another tag for what is added from here on.
    Parcel &failAs(const QString &failureTag);

    /// The port number is that of the service at the other PC.
    Parcel &add(UdpService &from, const QHostAddress &to, quint16 port, const QByteArray &datagram);
    Parcel &pause(int milliseconds);
    bool isEmpty() const { return datagrams.empty(); }

private:
    friend class Outbox;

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
    int nextPause = 0;
    std::deque<Datagram> datagrams;
    QStringList failedTags;
    qint64 givenAt = 0;
};

/// Every datagram leaves through the outbox, in the order in which it was given: at once when nothing
/// waits, else after what was given before. Pauses never hold the program.
class Outbox : public QObject
{
    Q_OBJECT

public:
    /// Pauses spread one line's copies in time. They give way while a later parcel has waited this
    /// long (ms), so that fast typing never falls further and further behind.
    static constexpr int patience = 300;

    explicit Outbox(QObject *parent = nullptr);

    void send(Parcel parcel);
    void send(UdpService &from, const QHostAddress &to, quint16 port, const QByteArray &datagram,
              const QString &failureTag);

    bool isEmpty() const { return parcels.empty(); }
    /// Sends what still waits, with its pauses, before it returns: for the end of the program.
    void finish();

signals:
    /// Each tag at most once a parcel, whose other datagrams are sent all the same.
    void failed(const QString &tag);

private:
    int sendUntilPause();
    void goOn();

    std::deque<Parcel> parcels;
    QTimer pauseEnd;
    QElapsedTimer clock;
    bool sending = false;
    int busyTurns = 0;
};
