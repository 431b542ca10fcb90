#pragma once

#include "network/MemberTable.h"
#include "network/PunchStatus.h"
#include "team/Transport.h"

struct Recipient;
class Team;

/// Firewalls and routers let in only what answers an own datagram. So every PC sends the others a word now
/// and then, for no other reason; who hears it answers.
class Punches : public QObject
{
    Q_OBJECT

public:
    explicit Punches(Team &team);

    void PunchAllMembers();
    /// Only for the answers of a member search.
    void PunchSearchPorts();
    /// For everything that may come from a PC elsewhere, which need not be a member yet, nor be there at all.
    void openWay(const QString &address);

    /// Members whose display has answered, by slot.
    SlotMarks PunchAnsweredFlags{};
    /// Kept while "ﾊﾟﾝﾁ記録" is on.
    PunchStatus status;

private:
    void PunchPeer(Parcel &parcel, const Recipient &member);
    void PunchPeerFromBridge(Parcel &parcel, const Recipient &member);
    void add(Parcel &parcel, const Recipient &member, Service service);
    void take(Service service, const QString &sender, bool isAnswer);

    Team &team;
};
