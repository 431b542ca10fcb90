/*
 * Asks the system for its adapters anew at each call, so nothing is remembered from one call to
 * the next. sendingAddress() builds on the others: it looks for an address close to the given one
 * that isOwnAddress() and reachesManyPcs() both deny, and checks the system's choice with
 * networkOf(). It and announce() calculate with IPv4 addresses.
 */
#include "platform/Networks.h"

#include <QNetworkInterface>
#include <QUdpSocket>

#include <algorithm>

bool isOwnAddress(const QHostAddress &address)
{
    return address.isLoopback() || QNetworkInterface::allAddresses().contains(address);
}

bool isConnected(const QHostAddress &address)
{
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    return std::any_of(interfaces.begin(), interfaces.end(), [&address](const QNetworkInterface &interface) {
        const QList<QNetworkAddressEntry> entries = interface.addressEntries();
        return interface.flags().testFlag(QNetworkInterface::IsRunning) &&
               std::any_of(entries.begin(), entries.end(),
                           [&address](const QNetworkAddressEntry &entry) { return entry.ip() == address; });
    });
}

std::pair<QHostAddress, int> networkOf(const QHostAddress &ownAddress)
{
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    for (const QNetworkInterface &interface : interfaces) {
        const QList<QNetworkAddressEntry> entries = interface.addressEntries();
        for (const QNetworkAddressEntry &entry : entries) {
            if (entry.ip() == ownAddress)
                return {ownAddress, entry.prefixLength()};
        }
    }
    return {{}, -1};
}

QHostAddress sendingAddress(const QHostAddress &inNetwork)
{
    QHostAddress neighbour;
    quint32 difference = 0;
    do {
        neighbour.setAddress(inNetwork.toIPv4Address() ^ ++difference);
    } while (isOwnAddress(neighbour) || reachesManyPcs(neighbour));
    QUdpSocket socket;
    socket.connectToHost(neighbour, 9); // sends nothing
    const QHostAddress found = socket.localAddress();
    // Without a route the address found is null, networkOf() gives a length of -1, and the given
    // address is returned. The same happens when the route leads through another network.
    return inNetwork.isInSubnet(networkOf(found)) ? found : inNetwork;
}

void announce(const QHostAddress &ownAddress)
{
    QUdpSocket socket;
    socket.bind(ownAddress);
    for (quint32 difference = 1; difference < 16; ++difference) // more than a team has members
        socket.writeDatagram({}, QHostAddress(ownAddress.toIPv4Address() ^ difference), 9);
}

bool reachesManyPcs(const QHostAddress &address)
{
    if (address.isMulticast() || address.isBroadcast())
        return true;
    if (address.isNull()) // as the broadcast address of an adapter that has none
        return false;
    const QList<QNetworkInterface> interfaces = QNetworkInterface::allInterfaces();
    for (const QNetworkInterface &interface : interfaces) {
        const QList<QNetworkAddressEntry> entries = interface.addressEntries();
        for (const QNetworkAddressEntry &entry : entries) {
            // Some systems take the address of the network itself for everybody too.
            const int bits = entry.prefixLength();
            if (address == entry.broadcast() ||
                (bits > 0 && bits < 31 &&
                 address ==
                     QHostAddress::parseSubnet(QStringLiteral("%1/%2").arg(entry.ip().toString()).arg(bits))
                         .first))
                return true;
        }
    }
    return false;
}
