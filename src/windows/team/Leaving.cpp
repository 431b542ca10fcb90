#include "team/Leaving.h"

#include "app/Unit1.h"
#include "internet/Ip_list.h"
#include "network/CaptionMessages.h"
#include "network/Fields.h"
#include "network/IpAddress.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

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
    const QByteArray datagram =
        toCp932(leaveText(ownAddress.isEmpty() ? ownAddressFor(Route::Lan) : ownAddress, name));
    const QByteArray bridged = toCp932(leaveText(ownAddressFor(Route::Bridge), name));
    Parcel parcel(QStringLiteral("33"));
    for (const Recipient &member : recipients())
        team.transport.add(parcel, Service::Leave, member.address,
                           member.route == Route::Bridge ? bridged : datagram, member.route);
    team.transport.outbox.send(std::move(parcel));
}

void Leaving::HandleMemberLeave(const QString &text)
{
    const int slot = members().enabledSlotOf(leaverFrom(text));
    if (slot == 0)
        return;
    team.memberList.release(slot);
    memberSlot(slot).bridged->setChecked(false);
}
