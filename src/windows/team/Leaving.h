#pragma once

#include "team/Transport.h"

class Team;

/// PCs that leave the group tell the members, and each frees the slot.
class Leaving
{
public:
    explicit Leaving(Team &team);

    /// The members know this PC by the address that it has had so far.
    void SendLeave(const QString &ownAddress = {});
    /// The bridge ends while this PC stays.
    void tellBridgedMembers();
    void HandleMemberLeave(const QString &text);

private:
    Team &team;
};
