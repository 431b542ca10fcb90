#pragma once

#include "team/Transport.h"

class Team;

/// PCs that leave the group tell the members, and each frees the slot.
class Leaving
{
public:
    explicit Leaving(Team &team);

    void SendLeave();
    /// The bridge ends while this PC stays.
    void tellBridgedMembers();
    void HandleMemberLeave(const QString &text);

private:
    Team &team;
};
