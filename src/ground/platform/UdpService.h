#pragma once

#include <QDeadlineTimer>
#include <QHostAddress>
#include <QObject>
#include <QUdpSocket>

#include <deque>
#include <memory>
#include <utility>
#include <vector>

class QNetworkDatagram;

/// A listening UDP socket with one reader. Everything it sends leaves from the port it listens on.
class UdpService : public QObject
{
    Q_OBJECT

public:
    explicit UdpService(quint16 designPort, QObject *parent = nullptr);

    /// The port on channel 1, which punch words use on every channel.
    quint16 designPort() const { return design; }
    /// The port bound now; 0 while closed.
    quint16 port() const { return main.localPort(); }
    bool isOpen() const { return main.state() == QAbstractSocket::BoundState; }

    /// Listens on one local address, or on all of them; what was open is closed first. Broadcasts to
    /// the port are heard either way. False when the port can't be had.
    bool open(const QHostAddress &address, quint16 port);
    bool open(quint16 port) { return open(QHostAddress::AnyIPv4, port); }
    void close();

    /// False when the system refused the datagram.
    bool send(const QHostAddress &address, quint16 port, const QByteArray &datagram);
    /// Whether the last refusal was only for want of room: the same datagram will do a moment later.
    bool isBusy() const { return busy; }
    /// Whether much of what was sent still waits for its receivers. For PCs that are not there the system
    /// waits some seconds, and then has no room for what others are to get.
    bool isCrowded();

    /// What waits at these services is received in the order in which it came, whichever port it came to.
    static void keepInOrder(const std::vector<UdpService *> &services);

signals:
    /// The destination is the address that the sender wrote to: an own one, or that of a whole network.
    void received(const QByteArray &datagram, const QHostAddress &sender,
                  const QHostAddress &destination = {});

private:
    bool sendToAllNetworks(quint16 port, const QByteArray &datagram);
    void read(QUdpSocket &socket);
    bool hasCome(const QNetworkDatagram &datagram);
    std::pair<UdpService *, QUdpSocket *> nextInOrder(QUdpSocket &own);

    quint16 design;
    bool busy = false;
    QUdpSocket main;
    std::vector<std::unique_ptr<QUdpSocket>> broadcastEars;
    /// What has come lately, and by which adapter.
    struct Arrival
    {
        size_t datagram; ///< its hash
        uint adapter;
        QDeadlineTimer end;
    };
    std::deque<Arrival> arrivals;
    /// Those with which it keeps the order, itself among them.
    std::vector<UdpService *> fellows;
};

/// While one exists, datagrams are kept here instead of being sent: tests hold one.
class SentDatagrams
{
public:
    struct Datagram
    {
        /// The design port of the service that sends.
        quint16 from;
        QString address;
        quint16 port;
        QByteArray bytes;
    };

    SentDatagrams();
    ~SentDatagrams();
    Q_DISABLE_COPY_MOVE(SentDatagrams)

    std::vector<Datagram> datagrams;

private:
    SentDatagrams *previous;
};
