#pragma once

#include "network/Admission.h"

class Team;
struct ReceivedText;

/// Takes the PCs that search, and those that answer the own search, into the member list.
class MemberAdmission
{
public:
    explicit MemberAdmission(Team &team);

    /// A group had no room for this PC.
    bool GroupFull() const { return groupFull; }

private:
    enum class Heard { Request, Answer };

    void record(const QString &line);
    bool hasGoodAddress(const QString &address);
    void hearRequest(const ReceivedText &received, bool overBridge);
    void hearAnswer(const ReceivedText &received, bool overBridge);
    void carryOut(const Admission &admission, const SearchMessage &message, Heard heard);
    void answer(const Admission &admission, const QString &address, int failureTag);

    Team &team;
    int records = 0;
    bool groupFull = false;
    /// A PC that was found before it searched shares nothing yet; its user was told so.
    bool toldOfSharing = false;
};
