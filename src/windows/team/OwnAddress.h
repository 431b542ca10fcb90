#pragma once

#include "platform/Timer.h"

#include <QHostAddress>
#include <QSet>

class Team;

/// The group "自分のパソコン": which address and name this PC has for the others.
class OwnAddress : public QObject
{
    Q_OBJECT

public:
    explicit OwnAddress(Team &team);

    /// Takes the PC's name and first address; with several addresses the operator can choose.
    void DetectOwnAddress();
    /// The same while the program works, perhaps on another network than before.
    void readAgain();
    /// Takes the address that a remote connection needs, if this PC has one, and begins there anew. A PC that
    /// bridges between a remote connection and a venue takes another one for the venue.
    void TryConnections();

private:
    void choose(const QString &address);
    void take(const QString &address);
    void follow();
    void searchFrom(const QHostAddress &address);
    void checkAddress();
    void showAddresses(const QString &explanation);

    Team &team;
    bool nameEdited = false;
    QHostAddress left;        ///< the address that this PC has lost, or went away from by itself
    QSet<QString> colleagues; ///< the members that it had there
    QHostAddress adapter;     ///< the address of the one that the system sends by
    Timer watch{this, 3000};
};
