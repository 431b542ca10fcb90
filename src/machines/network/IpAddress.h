#pragma once

#include <QHostAddress>
#include <QString>

// Addresses are dotted IPv4 texts, as the address boxes and the datagrams hold them.

enum class IpCheck { Valid, Invalid, Empty };

/// Loopback addresses and those that begin with 0 are invalid.
IpCheck CheckIpAddress(QStringView address);

inline bool isIpAddress(QStringView address)
{
    return CheckIpAddress(address) == IpCheck::Valid;
}

enum class IpClass {
    RemoteConnection,
    Invalid,
    Empty,
    Private,
    Global,
    OtherRemoteConnection,
};

/// The network of a remote connection is 192.168.100, or 192.168.123 when `otherVpn` says so.
IpClass ClassifyIpAddress(QStringView address, bool otherVpn);

/// Whether the address is known everywhere, not only in its own network.
bool isGlobalAddress(QStringView address);

/// Tells a remote connection over the other VPN apart.
IpClass ClassifyRemoteIpAddress(QStringView address, bool otherVpn);

/// Whether the address ends like the broadcast address of its class; such a "sender" is none.
bool isBroadcastAddress(const QString &address);

/// The broadcast address of the network that the class of the address suggests. The address is valid.
QString broadcastAddressOf(const QString &address);

/// The one form of an address: without the leading zeros that operators type to line addresses up. Other
/// texts stay as they are.
QString plainAddress(const QString &address);

/// The address as the sockets want it; null when it is none.
QHostAddress hostAddress(QStringView address);
