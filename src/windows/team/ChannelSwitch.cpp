/*
 * Moves the team's services to another channel or opens and closes the bridge to a second network.
 * Both paths meet in ChangeChannel(): a bridge unticked by hand restarts the current channel,
 * while a change of channel may itself untick the bridge. The flag isChanging tells these two
 * apart and keeps them from calling each other in a circle.
 */
#include "team/ChannelSwitch.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/Networks.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

#include <QScopedValueRollback>

namespace {

/// Nobody has to choose where there is no choice.
void findOtherNetwork()
{
    QLineEdit &other = *Fip_list->Edit72; // "会場ＨＵＢありブリッジ係り(GP02使用)"
    const auto isElsewhere = [network = networkOf(hostAddress(ownIpAddress()))](const QString &address) {
        return address != ownIpAddress() &&
               !hostAddress(address).isInSubnet(network); // that is cable and radio
    };
    // A usable entry stays; otherwise the first fitting address of the list is taken, and if none
    // fits the field is left alone.
    if (isOwnAddress(hostAddress(other.text())) && isElsewhere(other.text()))
        return;
    for (int i = 0; i < orvo2e->ListBox2->count(); ++i) {
        const QString address = orvo2e->ListBox2->item(i)->text();
        if (isIpAddress(address) && isElsewhere(address))
            return other.setText(address);
    }
}

} // namespace

ChannelSwitch::ChannelSwitch(Team &team) : team(team)
{
    connect(orvo2e->ComboBox2, &QComboBox::currentIndexChanged, this, &ChannelSwitch::ChangeChannel);
    connect(Fip_list->CheckBox40, &QCheckBox::toggled, this, &ChannelSwitch::switchBridge);
}

void ChannelSwitch::ChangeChannel()
{
    if (RecogniserBridgeStarted) {
        AddMessageLog(QStringLiteral("Julius2Varnelを起動した後はチャンネルを変えられません。"));
        return;
    }
    const QString own = ownIpAddress();
    // Checked before leaving, so that with an unusable address the old channel goes on
    // undisturbed.
    if (!team.transport.checkOwnAddress())
        return;

    // Unticking CheckBox40 below runs switchBridge(false) at once, which would otherwise start a
    // second change within this one. The guard resets the flag on return.
    const QScopedValueRollback guard(isChanging, true);
    team.membership.leave();
    orvo2e->CheckBox6->setChecked(false); // "ﾒﾝﾊﾞｰ固定"

    const int item = orvo2e->ComboBox2->currentIndex();
    team.titles.setChannel(item + 1);
    if (optionsSpeak()) {
        if (bridgesReverseC())
            addTroubleLine(QStringLiteral(
                "【chanel_change】逆Cブリッジ係なので「ブリッジする」チェックを外さなかった。"));
        else
            Fip_list->CheckBox40->setChecked(false); // "ブリッジする(イーモバイル使用)"
        team.transport.closeBridgeSide();
    }
    // Titles count channels from 1, the transport from 0; with nothing chosen the index is -1 and
    // becomes 0.
    team.transport.moveTo(own, std::max(item, 0));
    if (bridges())
        team.transport.openBridgeSide(own, Fip_list->Edit72->text());
    team.StartMemberSearch();
}

/// "ブリッジする(イーモバイル使用)"
void ChannelSwitch::switchBridge(bool on)
{
    if (on) {
        findOtherNetwork();
        // The members behind the bridge know this PC by its address there. The one in the own network may
        // be left from before another adapter was chosen.
        QLineEdit &address = *Fip_list->Edit1;
        if ((address.text().isEmpty() || address.text() == ownIpAddress()) &&
            isOwnAddress(hostAddress(Fip_list->Edit72->text())))
            address.setText(Fip_list->Edit72->text());
        if (team.transport.checkOwnAddress())
            team.transport.openBridgeSide(ownIpAddress(), Fip_list->Edit72->text());
        return;
    }
    // Within a change of channel leave() has already run, so the farewell is needed only when the
    // box was unticked by hand.
    if (!isChanging) {
        team.partner.standAlone(); // the partner may be one of them
        team.leaving.tellBridgedMembers();
    }
    team.memberList.ClearBridgedMembers();
    if (!isChanging)
        ChangeChannel();
}
