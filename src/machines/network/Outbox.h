#pragma once

#include "network/SendingQueue.h"

#include <map>

/// What goes to the team leaves through the outbox: at once when nothing before it waits, else in its turn.
/// Pauses never hold the program, and each kind of datagram waits for its own kind alone: captions keep their
/// order with the words that take them back, and never stand behind anything else.
class Outbox : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    void send(Parcel parcel);

    bool isEmpty() const;
    /// Sends what still waits, with its pauses, before it returns: for the end of the program, which does not
    /// wait longer than a second for PCs that take nothing.
    void finish();

signals:
    /// Each tag at most once a parcel, whose other datagrams are sent all the same.
    void failed(const QString &tag);

private:
    std::map<Parcel::Kind, SendingQueue> queues;
};
