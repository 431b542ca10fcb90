#pragma once

#include "network/MemberTable.h"
#include "network/Services.h"

#include <map>

/// How far the punches between this PC and its members have come, service by service: "パンチ記録".
class PunchStatus
{
public:
    /// This PC has punched and waits.
    void wait(int slot, Service service);
    /// The member's own punch has come.
    void takePunch(int slot, Service service);
    /// The member has answered: the way is open.
    void takeAnswer(int slot, Service service);

    /// All that is known of the member: "①表示部 ●モニタ".
    QString row(int slot) const;

private:
    enum class State { Waiting, Punched, Answered };

    std::map<Service, State> &cells(int slot) { return rows.at(slot - 1); }

    std::array<std::map<Service, State>, MemberTable::size> rows;
};
