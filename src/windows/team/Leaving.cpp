#include "team/Leaving.h"

#include "network/CaptionMessages.h"
#include "network/Fields.h"
#include "network/IpAddress.h"
#include "team/GroupMail.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

QString textFor(Route route)
{
    return leaveText(ownAddressFor(route), nameField(ownMemberName()));
}

} // namespace

Leaving::Leaving(Team &team) : team(team)
{
    const auto takesPart = [] { return isIpAddress(ownIpAddress()) && !isMemberListFixed(); };
    team.transport.handleBothSides(
        Service::Leave, [this](const ReceivedText &received) { HandleMemberLeave(received.text()); },
        takesPart);
}

void Leaving::SendLeave()
{
    sendToMembers(team.transport, Service::Leave, textFor, QStringLiteral("33"));
}

void Leaving::tellBridgedMembers()
{
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Leave, textFor(Route::Bridge));
    sendInOrder(team.transport, Service::Leave, {datagram}, bridgedMembers(), QStringLiteral("33"));
}

void Leaving::HandleMemberLeave(const QString &text)
{
    const QString leaver = leaverFrom(text);
    team.partner.hearAlone(leaver);
    if (const int slot = members().enabledSlotOf(leaver))
        team.memberList.release(slot);
}
