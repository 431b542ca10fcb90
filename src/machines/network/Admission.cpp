/*
 * Decides from the member table and a search message who gets a slot and what goes back, and
 * leaves the table itself unchanged. A sender in a ticked slot keeps it; another takes the first
 * unticked one. When there is neither, admitAnswer returns an empty Admission, which admitRequest
 * turns into a refusal.
 */
#include "network/Admission.h"

namespace {

using Answer = Admission::Answer;

Admission admitKnown(const MemberTable &members, int slot, const SearchMessage &message, BridgeUse bridge)
{
    Admission admission;
    // This can be a slot before the answered one: with the address unticked in 2 and ticked in 5,
    // the name goes to 2 and the answer to 5.
    admission.nameSlot = members.slotOf(message.address);
    if (message.command != u"Req")
        return admission;
    admission.answeredSlot = slot;
    if (!members[slot].bridged)
        admission.answer = Answer::Plain;
    else if (bridge.on && bridge.broughtMessage)
        admission.answer = Answer::Bridged;
    return admission;
}

Admission admitNew(int slot, BridgeUse bridge)
{
    Admission admission;
    admission.newSlot = admission.nameSlot = admission.answeredSlot = slot;
    admission.bridged = bridge.on && bridge.broughtMessage;
    admission.answer = admission.bridged ? Answer::Bridged : Answer::Plain;
    return admission;
}

} // namespace

Admission admitAnswer(const MemberTable &members, const SearchMessage &message, BridgeUse bridge)
{
    if (const int known = members.enabledSlotOf(message.address))
        return admitKnown(members, known, message, bridge);
    if (const int free = members.freeSlot())
        return admitNew(free, bridge);
    return {};
}

Admission admitRequest(const MemberTable &members, const SearchMessage &message, BridgeUse bridge)
{
    Admission admission = admitAnswer(members, message, bridge);
    if (admission.nameSlot == 0) {
        admission.full = true;
        admission.answer = bridge.on ? Answer::Bridged : Answer::Plain;
    }
    return admission;
}
