#pragma once

class QHostAddress;

// What an address is on the networks that this PC is connected to now.

/// One of this PC's own, loopback included.
bool isOwnAddress(const QHostAddress &address);

/// One of this PC's own, on a network that it reaches: an adapter can keep it when its cable is pulled.
bool isConnected(const QHostAddress &address);

/// Not one PC's: what goes there, a whole network or a group of PCs hears.
bool reachesManyPcs(const QHostAddress &address);
