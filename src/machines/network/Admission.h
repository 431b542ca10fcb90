#pragma once

#include "network/MemberTable.h"
#include "network/SearchMessage.h"

/// What a search message changes in the member table, and who is answered.
struct Admission
{
    enum class Answer { None, Plain, Bridged };

    /// The free slot that the sender takes; 0 when it gets none or has one.
    int newSlot = 0;
    /// The slot that shows the sender's name from now on.
    int nameSlot = 0;
    /// The new member is reached through the bridge.
    bool bridged = false;
    /// "Ful" instead of "Ans": there is no room.
    bool full = false;
    Answer answer = Answer::None;
    /// The slot that the answer goes to; 0 for a sender without one.
    int answeredSlot = 0;
};

struct BridgeUse
{
    /// "ブリッジする(イーモバイル使用)"
    bool on = false;
    /// The message at hand came through the bridge.
    bool broughtMessage = false;
};

/// Somebody searches: known PCs that ask and new ones are answered, and so are those without room.
Admission admitRequest(const MemberTable &members, const SearchMessage &message, BridgeUse bridge = {});

/// Somebody answers: only a new member is answered, and nobody hears that there is no room.
Admission admitAnswer(const MemberTable &members, const SearchMessage &message, BridgeUse bridge = {});
