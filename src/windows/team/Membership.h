#pragma once

#include <QObject>

class Team;

/// This PC's place in the team: which group it belongs to, when it joins and when it rests.
class Membership : public QObject
{
    Q_OBJECT

public:
    explicit Membership(Team &team);

    /// Gives up partner and members and tells them. They know this PC by its address, which may change only
    /// afterwards.
    void leave();
    /// Gives up partner and members and looks for the group anew.
    void RestartMemberSearch();
    /// "お休み": tells the members, and hears no search until the next own one.
    void rest();

private:
    void ChangeInputGroup();

    Team &team;
    int lastGroup = 1;
};
