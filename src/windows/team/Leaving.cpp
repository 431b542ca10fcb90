#include "team/Leaving.h"

#include "app/Unit1.h"
#include "internet/Ip_list.h"
#include "network/CaptionMessages.h"
#include "network/Fields.h"
#include "network/IpAddress.h"
#include "team/GroupMail.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

Leaving::Leaving(Team &team) : team(team)
{
    const auto takesPart = [] {
        return isIpAddress(orvo2e->Edit35->text()) && !orvo2e->CheckBox6->isChecked(); // "ﾒﾝﾊﾞｰ固定"
    };
    team.transport.handleBothSides(
        Service::Leave, [this](const ReceivedText &received) { HandleMemberLeave(received.text()); },
        takesPart);
}

void Leaving::SendLeave(const QString &ownAddress)
{
    const QString name = nameField(orvo2e->Edit30->text());
    const auto textFor = [&](Route route) {
        const bool isKnownByOwn = route == Route::Lan && !ownAddress.isEmpty();
        return leaveText(isKnownByOwn ? ownAddress : ownAddressFor(route), name);
    };
    sendToMembers(team.transport, Service::Leave, textFor, QStringLiteral("33"));
}

void Leaving::tellBridgedMembers()
{
    const QByteArray datagram = team.transport.EncryptIfEnabled(
        Service::Leave, leaveText(ownAddressFor(Route::Bridge), nameField(orvo2e->Edit30->text())));
    sendInOrder(team.transport, Service::Leave, {datagram}, bridgedMembers(), QStringLiteral("33"));
}

void Leaving::HandleMemberLeave(const QString &text)
{
    const int slot = members().enabledSlotOf(leaverFrom(text));
    if (slot == 0)
        return;
    team.memberList.release(slot);
    memberSlot(slot).bridged->setChecked(false);
}
