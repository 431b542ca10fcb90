#include "team/MemberList.h"

#include "internet/Ip_list.h"
#include "network/IpAddress.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/MemberSlots.h"
#include "team/TeamOptions.h"

namespace {

/// The internet window's "ブリッジ先のＩＰアドレス(ｲﾝﾀｰﾈｯﾄ)" follows the list when it is told to.
void copyToBridgeList(int slot)
{
    // "ﾒﾝﾊﾞﾍﾞｰｼﾞのIPを自動ｾｯﾄする"
    if (!usesRemoteConnection() || !Fip_list->CheckBox57->isChecked())
        return;
    const TFip_list &window = *Fip_list;
    const std::array names{window.Edit38, window.Edit39, window.Edit40, window.Edit41,
                           window.Edit42, window.Edit43, window.Edit44, window.Edit45};
    const std::array addresses{window.Edit30, window.Edit31, window.Edit32, window.Edit33,
                               window.Edit34, window.Edit35, window.Edit36, window.Edit37};
    names.at(slot - 1)->setText(memberSlot(slot).name->text());
    addresses.at(slot - 1)->setText(memberSlot(slot).address->text());
}

} // namespace

MemberList::MemberList()
{
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const MemberSlot row = memberSlot(slot);
        connect(row.enabled, &QCheckBox::toggled, this, [this, slot](bool on) { onTicked(slot, on); });
        connect(row.bridged, &QCheckBox::toggled, this, &MemberList::changed);
        connect(row.address, &QLineEdit::textChanged, this, [this, slot] { onAddressChanged(slot); });
        connect(row.name, &QLineEdit::textChanged, this, [this, slot] { onNameChanged(slot); });
    }
}

bool MemberList::canBeMember(const QString &address)
{
    return isIpAddress(address) && !isBroadcastAddress(address) && !reachesManyPcs(hostAddress(address));
}

void MemberList::admit(int slot, const QString &address, const QString &name, bool bridged)
{
    const MemberSlot row = memberSlot(slot);
    row.address->setText(address);
    row.name->setText(name);
    row.bridged->setChecked(bridged); // whoever had the row before may have been reached in another way
    row.enabled->setChecked(true);
}

void MemberList::release(int slot)
{
    const MemberSlot row = memberSlot(slot);
    row.enabled->setChecked(false);
    row.name->clear();
    row.address->clear();
    row.bridged->setChecked(false);
}

void MemberList::ClearMemberSlots()
{
    const bool keepsBridged = bridges() && !bridgesReverseC();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (!keepsBridged || !memberSlot(slot).bridged->isChecked())
            release(slot);
    }
}

void MemberList::ClearBridgedMembers()
{
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (memberSlot(slot).bridged->isChecked())
            release(slot);
    }
}

void MemberList::onTicked(int slot, bool on)
{
    const MemberSlot row = memberSlot(slot);
    if (on && !canBeMember(row.address->text())) {
        const QSignalBlocker quiet(row.enabled);
        row.enabled->setChecked(false);
        AddMessageLog(
            QStringLiteral("「%1」は１台のパソコンのＩＰアドレスではないので、メンバーにできません。")
                .arg(row.address->text()));
        return;
    }
    const QString tag = QStringLiteral("【ﾒﾝﾊﾞ#%1】").arg(slot);
    AddMessageLog(on ? tag + row.name->text() + u':' + row.address->text() : tag + QStringLiteral("離脱"));
    emit changed();
}

void MemberList::onAddressChanged(int slot)
{
    const MemberSlot row = memberSlot(slot);
    if (canBeMember(row.address->text()))
        emit changed();
    else
        row.enabled->setChecked(false);
    copyToBridgeList(slot);
}

void MemberList::onNameChanged(int slot)
{
    Fmoni8_qa->row(slot).name->setText(memberSlot(slot).name->text());
    Fmoni8_qa->showTyping(slot, {});
    copyToBridgeList(slot);
    emit changed();
}
