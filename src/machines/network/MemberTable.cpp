/*
 * Searches the member slots from first to last. The slot searches each hand a test to firstSlot,
 * which counts the first match from 1 and returns 0 for none. Check for 0 before indexing the
 * table, since operator[] would throw.
 */
#include "network/MemberTable.h"

#include <algorithm>

namespace {

template<typename Members, typename Test>
int firstSlot(const Members &members, Test test)
{
    const auto found = std::find_if(members.begin(), members.end(), test);
    return found == members.end() ? 0 : int(found - members.begin()) + 1;
}

/// An empty address is nobody's, though free slots hold one.
bool isMember(const Member &member, const QString &address)
{
    return !address.isEmpty() && member.address == address;
}

} // namespace

int MemberTable::slotOf(const QString &address) const
{
    return firstSlot(members, [&](const Member &member) { return isMember(member, address); });
}

int MemberTable::enabledSlotOf(const QString &address) const
{
    return firstSlot(members,
                     [&](const Member &member) { return member.enabled && isMember(member, address); });
}

bool MemberTable::isEmpty() const
{
    // Ticks and names don't count here: a ticked slot without an address still leaves the table
    // empty.
    return std::ranges::all_of(members, &QString::isEmpty, &Member::address);
}

int MemberTable::freeSlot() const
{
    return firstSlot(members, [](const Member &member) { return !member.enabled; });
}
