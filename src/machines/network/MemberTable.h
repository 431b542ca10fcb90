#pragma once

#include <QString>

#include <array>

/// One row of "班のメンバー一覧".
struct Member
{
    /// "仲間": gets what this PC sends.
    bool enabled = false;
    QString address;
    QString name;
    /// Reached through the internet window's bridge.
    bool bridged = false;
};

/// The eight members of the group as they stand now. Slots count from 1; 0 means none.
class MemberTable
{
public:
    static constexpr int size = 8;

    Member &operator[](int slot) { return members.at(slot - 1); }
    const Member &operator[](int slot) const { return members.at(slot - 1); }

    /// The first slot that holds the address, ticked or not.
    int slotOf(const QString &address) const;
    /// The first ticked slot that holds the address.
    int enabledSlotOf(const QString &address) const;
    /// The first slot that is not ticked, whatever it holds.
    int freeSlot() const;
    /// Whether no slot holds an address.
    bool isEmpty() const;

private:
    std::array<Member, size> members;
};

/// One for each slot; the first is nobody's.
using SlotMarks = std::array<bool, MemberTable::size + 1>;
