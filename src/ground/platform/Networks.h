#pragma once

#include <QHostAddress>

#include <utility>

// What an address is on the networks that this PC is connected to now.

/// One of this PC's own, loopback included.
bool isOwnAddress(const QHostAddress &address);

/// One of this PC's own, on a network that it reaches: an adapter can keep it when its cable is pulled.
bool isConnected(const QHostAddress &address);

/// The address with the length of its network's prefix, for QHostAddress::isInSubnet(). Nothing is in that
/// network when the address is none of this PC's.
std::pair<QHostAddress, int> networkOf(const QHostAddress &ownAddress);

/// The one by which others know what this PC sends into the network of that address. With cable and radio
/// there, the system chooses. Without either, the same address.
QHostAddress sendingAddress(const QHostAddress &inNetwork);

/// After a change between cable and radio the others' systems go on sending to the old adapter, some for a
/// minute. They learn where the address is now when the own system asks for neighbours that it doesn't know.
void announce(const QHostAddress &ownAddress);

/// Not one PC's: what goes there, a whole network or a group of PCs hears.
bool reachesManyPcs(const QHostAddress &address);
