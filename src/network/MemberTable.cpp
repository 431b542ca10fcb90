/*
 * Finds member slots by linear search, where the lowest fitting slot wins.
 */
#include "network/MemberTable.h"

#include <algorithm>

namespace {

template<typename Members, typename Test>
int firstSlot(const Members &members, Test test)
{
    const auto found = std::find_if(members.begin(), members.end(), test);
    // Slots count from 1: a hit at index 0 gives slot 1, which leaves 0 to mean that none fits.
    return found == members.end() ? 0 : int(found - members.begin()) + 1;
}

} // namespace

int MemberTable::slotOf(const QString &address) const
{
    return firstSlot(members, [&](const Member &member) { return member.address == address; });
}

int MemberTable::enabledSlotOf(const QString &address) const
{
    // A disabled member with this address is passed over, so an enabled one further on is still
    // found.
    return firstSlot(members,
                     [&](const Member &member) { return member.enabled && member.address == address; });
}

int MemberTable::freeSlot() const
{
    return firstSlot(members, [](const Member &member) { return !member.enabled; });
}
