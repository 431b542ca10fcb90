#pragma once

#include "network/MemberTable.h"

#include <QObject>

/// "班のメンバー一覧" at work: fills and empties its rows, and keeps the other windows in step with them.
class MemberList : public QObject
{
    Q_OBJECT

public:
    MemberList();

    /// Whether the address is that of one PC. What goes to a whole network would come back too.
    static bool canBeMember(const QString &address);

    /// Puts a new member into the row.
    void admit(int slot, const QString &address, const QString &name, bool bridged = false);
    /// The member has left.
    void release(int slot);
    /// Empties the list. Members behind the bridge stay while this PC bridges for them.
    void ClearMemberSlots();
    /// Empties the rows of the members behind the bridge.
    void ClearBridgedMembers();

signals:
    /// Others show the list too.
    void changed();

private:
    void onTicked(int slot, bool on);
    void onAddressChanged(int slot);
    void onNameChanged(int slot);
};
