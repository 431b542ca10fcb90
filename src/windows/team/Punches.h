#pragma once

#include "network/MemberTable.h"
#include "network/PunchStatus.h"
#include "team/Transport.h"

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

    /// Members whose display has answered, by slot.
    SlotMarks PunchAnsweredFlags{};
    /// Kept while "ﾊﾟﾝﾁ記録" is on.
    PunchStatus status;

private:
    void PunchPeer(Parcel &parcel, int slot);
    void PunchPeerFromBridge(Parcel &parcel, int slot);
    void add(Parcel &parcel, int slot, Service service, Route route = Route::Lan);
    void take(Service service, const QString &sender, bool isAnswer);

    Team &team;
};
