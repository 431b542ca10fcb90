#pragma once

#include "network/SearchPlan.h"
#include "platform/Timer.h"

#include <deque>

class Team;

/// Asks who else belongs to the group. Whoever hears it answers, and the member list fills.
class MemberSearch : public QObject
{
    Q_OBJECT

public:
    explicit MemberSearch(Team &team);

    void StartMemberSearch();
    /// Lets the members of the LAN through this PC's firewall, so that their answers arrive.
    void PunchSearchPorts();

private:
    void ask(const SearchTarget &target);
    void askNextHost();
    void endScan();

    Team &team;
    /// Hosts that are still to be asked, one a tick.
    std::deque<QString> hosts;
    bool showsProgress = false;
    bool hasFailed = false;
    Timer pace;
};
