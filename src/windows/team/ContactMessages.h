#pragma once

#include <QString>

class Team;

/// Messages for the contact windows of the group.
class ContactMessages
{
public:
    enum Way { Direct = 1, Bridged = 2 };

    explicit ContactMessages(Team &team) : team(team) {}

    /// The ways say which members get it: those that are reached directly, and those behind the bridge.
    void SendContactMessage(const QString &text, int ways);

private:
    Team &team;
    int digit = 0;
};
