#pragma once

#include "main/Unit1.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

#include <QSignalBlocker>

/// Gives the row of a member an address that never leaves this PC. Nobody could tick it by hand.
inline void addLocalMember(int slot, const QString &address = QStringLiteral("127.0.0.1"))
{
    const MemberSlot row = memberSlot(slot);
    row.address->setText(address);
    {
        const QSignalBlocker quiet(row.enabled);
        row.enabled->setChecked(true);
    }
    emit orvo2e->team->memberList.changed();
}
