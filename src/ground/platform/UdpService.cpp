#include "platform/UdpService.h"

#include "platform/Networks.h"

#include <QNetworkDatagram>
#include <QNetworkInterface>
#include <QTimer>
#include <QVariant>

#include <chrono>
#include <optional>
#include <utility>

#ifdef Q_OS_LINUX
#include <linux/sockios.h>
#include <sys/ioctl.h>
#endif

namespace {

SentDatagrams *keeper = nullptr;

/// The broadcast addresses that reach a socket of this address, on systems where a socket that is
/// bound to one address does not hear them.
QList<QHostAddress> broadcastAddressesOf(const QHostAddress &address)
{
    QList<QHostAddress> found;
#ifndef Q_OS_WIN
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    for (const QNetworkInterface &interface : interfaces) {
        const QList<QNetworkAddressEntry> entries = interface.addressEntries();
        for (const QNetworkAddressEntry &entry : entries) {
            if (entry.ip() == address && !entry.broadcast().isNull())
                found = {QHostAddress(QHostAddress::Broadcast), entry.broadcast()};
        }
    }
#else
    Q_UNUSED(address)
#endif
    return found;
}

/// When the datagram came that was looked at last. The system notes such times from the first question on.
std::optional<std::chrono::nanoseconds> lastArrival([[maybe_unused]] const QUdpSocket &socket)
{
#ifdef Q_OS_LINUX
    if (timespec time{}; ioctl(int(socket.socketDescriptor()), SIOCGSTAMPNS, &time) == 0)
        return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
#endif
    return std::nullopt;
}

/// The same for the first datagram that waits there.
std::optional<std::chrono::nanoseconds> firstArrival(const QUdpSocket &socket)
{
    return socket.isValid() && socket.hasPendingDatagrams() ? lastArrival(socket) : std::nullopt;
}

} // namespace

UdpService::UdpService(quint16 designPort, QObject *parent) : QObject(parent), design(designPort)
{
    connect(&main, &QUdpSocket::readyRead, this, [this] { read(main); });
}

bool UdpService::open(const QHostAddress &address, quint16 port)
{
    close();
    if (!main.bind(address, port, QUdpSocket::DontShareAddress))
        return false;
    lastArrival(main);
    for (const QHostAddress &broadcast : broadcastAddressesOf(address)) {
        auto ear = std::make_unique<QUdpSocket>();
        // Shared: every copy on this PC hears a broadcast.
        if (!ear->bind(broadcast, port, QUdpSocket::ShareAddress | QUdpSocket::ReuseAddressHint))
            continue;
        lastArrival(*ear);
        connect(ear.get(), &QUdpSocket::readyRead, this, [this, socket = ear.get()] { read(*socket); });
        broadcastEars.push_back(std::move(ear));
    }
    return true;
}

void UdpService::close()
{
    broadcastEars.clear();
    main.close();
}

bool UdpService::send(const QHostAddress &address, quint16 port, const QByteArray &datagram)
{
    if (keeper) {
        keeper->datagrams.push_back({design, address.toString(), port, datagram});
        return true;
    }
    busy = false;
    if (address.isNull())
        return false;
    if (address == QHostAddress(QHostAddress::Broadcast) &&
        main.localAddress() == QHostAddress(QHostAddress::AnyIPv4))
        return sendToAllNetworks(port, datagram);
    const bool sent = main.writeDatagram(datagram, address, port) == datagram.size();
    busy = !sent && main.error() == QAbstractSocket::TemporaryError;
    return sent;
}

bool UdpService::isCrowded()
{
#ifdef Q_OS_LINUX
    int waiting = 0;
    const int room = main.socketOption(QAbstractSocket::SendBufferSizeSocketOption).toInt();
    return ioctl(int(main.socketDescriptor()), SIOCOUTQ, &waiting) == 0 && waiting > room / 4;
#else
    return busy;
#endif
}

/// A socket that isn't bound to one network would broadcast to the one with a way to the Internet, and
/// fail where none has it.
bool UdpService::sendToAllNetworks(quint16 port, const QByteArray &datagram)
{
    bool sent = false;
    QList<QHostAddress> reached; // cable and radio can be in one network
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    for (const QNetworkInterface &interface : interfaces) {
        if (!interface.flags().testFlags(QNetworkInterface::IsRunning | QNetworkInterface::CanBroadcast))
            continue;
        const QList<QNetworkAddressEntry> entries = interface.addressEntries();
        const auto network =
            std::find_if(entries.begin(), entries.end(),
                         [](const QNetworkAddressEntry &entry) { return !entry.broadcast().isNull(); });
        if (network == entries.end() || reached.contains(network->broadcast()))
            continue;
        reached.append(network->broadcast());
        QNetworkDatagram toNetwork(datagram, QHostAddress(QHostAddress::Broadcast), port);
        toNetwork.setInterfaceIndex(interface.index());
        sent |= main.writeDatagram(toNetwork) == datagram.size();
    }
    return sent;
}

void UdpService::keepInOrder(const std::vector<UdpService *> &services)
{
    for (UdpService *service : services)
        service->fellows = services;
}

void UdpService::read(QUdpSocket &socket)
{
    // A flood must not keep the program from everything else; the rest is read in the next turn.
    const QDeadlineTimer end(1);
    // The socket reports no further datagrams until it was read, however late or needless the call is: so it
    // is read once in any case, and with a size, without which it reads nothing when there is nothing.
    bool wasRead = false;
    do {
        const auto [service, next] = nextInOrder(socket);
        wasRead |= next == &socket;
        const QNetworkDatagram datagram =
            next->receiveDatagram(std::max<qint64>(1, next->pendingDatagramSize()));
        if (datagram.isValid() && !service->hasCome(datagram))
            emit service->received(datagram.data(), datagram.senderAddress(), datagram.destinationAddress());
    } while (socket.hasPendingDatagrams() && !end.hasExpired());
    if (!wasRead)
        QTimer::singleShot(0, &socket, [this, &socket] {
            if (socket.isValid())
                read(socket);
        });
}

/// With cable and radio in one network, the PC hears twice what goes to everybody there.
bool UdpService::hasCome(const QNetworkDatagram &datagram)
{
    constexpr int mostKept = 50;
    constexpr std::chrono::seconds longestDelay(1);
    const Arrival now{qHashMulti(0, datagram.senderAddress(), datagram.data()), datagram.interfaceIndex(),
                      QDeadlineTimer(longestDelay)};
    while (arrivals.size() == mostKept || (!arrivals.empty() && arrivals.front().end.hasExpired()))
        arrivals.pop_front();
    const auto first = std::find_if(arrivals.begin(), arrivals.end(), [&now](const Arrival &earlier) {
        return earlier.datagram == now.datagram && earlier.adapter != now.adapter;
    });
    if (first == arrivals.end() || !reachesManyPcs(datagram.destinationAddress())) {
        arrivals.push_back(now);
        return false;
    }
    arrivals.erase(first);
    return true;
}

/// The own socket, unless something has waited longer at another one.
std::pair<UdpService *, QUdpSocket *> UdpService::nextInOrder(QUdpSocket &own)
{
    std::pair next(this, &own);
    auto first = fellows.empty() ? std::nullopt : firstArrival(own);
    const auto consider = [&](UdpService *service, QUdpSocket &socket) {
        if (const auto arrival = firstArrival(socket); arrival && arrival < first) {
            first = arrival;
            next = {service, &socket};
        }
    };
    for (UdpService *fellow : fellows) {
        consider(fellow, fellow->main);
        for (const auto &ear : fellow->broadcastEars)
            consider(fellow, *ear);
    }
    return next;
}

SentDatagrams::SentDatagrams() : previous(std::exchange(keeper, this))
{
}

SentDatagrams::~SentDatagrams()
{
    keeper = previous;
}
