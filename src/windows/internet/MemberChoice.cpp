#include "internet/MemberChoice.h"

#include "team/MemberSlots.h"
#include "team/TeamOptions.h"

#include <QComboBox>
#include <QSignalBlocker>

void offerMembers(QComboBox &box, bool withThisPc)
{
    const QString chosen = chosenMember(box);
    {
        const QSignalBlocker quiet(box);
        box.clear();
        box.addItem(QString::fromUtf16(nobodyChosen));
        if (withThisPc)
            box.addItem(ownMemberName(), QString::fromUtf16(thisPc));
        const MemberTable table = members();
        for (int slot = 1; slot <= MemberTable::size; ++slot) {
            if (table[slot].enabled)
                box.addItem(table[slot].name, table[slot].address);
        }
        box.setCurrentIndex(std::max(0, chosen.isEmpty() ? 0 : box.findData(chosen)));
    }
    emit box.currentIndexChanged(box.currentIndex());
}

QString chosenMember(const QComboBox &box)
{
    return box.currentData().toString();
}
