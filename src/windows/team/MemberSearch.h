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
    /// Asks the PCs of the remote connection's network, host by host.
    void SearchRemoteMembers();
    /// Asks the ticked PCs of "探索するＩＰアドレス", which are elsewhere.
    void searchListed();

private:
    void search(const SearchPlan &plan);
    void ask(const SearchTarget &target);
    void stayInTouch();
    void askNextHost();
    bool askAtOnce(const QString &address);
    void endScan();

    Team &team;
    /// Hosts that are still to be asked, one a tick.
    std::deque<QString> hosts;
    bool showsProgress = false;
    bool hasFailed = false;
    Timer pace;
    /// Home routers forget within half a minute what they have let out.
    Timer pulse{nullptr, 20000};
};
