/*
 * Tells the enabled members that this PC leaves, and frees the slot of a member who says the same.
 * The receiver finds the slot by what it reads from the text, so each member must be sent the
 * address under which it knows this PC. That is why SendLeave() prepares two datagrams.
 */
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

void Leaving::start()
{
    // A lambda, so that both boxes are read whenever it is called and not just once at the start.
    const auto takesPart = [] {
        return isIpAddress(orvo2e->Edit35->text()) && !orvo2e->CheckBox6->isChecked(); // "ﾒﾝﾊﾞｰ固定"
    };
    team.transport.handleBothSides(
        Service::Leave, [this](const ReceivedText &received) { HandleMemberLeave(received.text()); },
        takesPart);
}

void Leaving::SendLeave()
{
    const QString name = nameField(orvo2e->Edit30->text());
    const QByteArray datagram = toCp932(leaveText(orvo2e->Edit35->text(), name));
    const QByteArray bridged = toCp932(leaveText(Fip_list->Edit1->text(), name));
    const MemberTable table = members();
    Parcel parcel(QStringLiteral("33"));
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const Member &member = table[slot];
        // A bridged member gets the bridged text only while bridges() holds; otherwise it is
        // served like a direct one.
        if (member.enabled && member.bridged && bridges())
            team.transport.add(parcel, Service::Leave, member.address, bridged, Route::Bridge);
        else if (member.enabled)
            team.transport.add(parcel, Service::Leave, member.address, datagram);
    }
    team.transport.outbox.send(std::move(parcel));
}

void Leaving::HandleMemberLeave(const QString &text)
{
    // Slots count from 1, so 0 means that the sender is no enabled member and nothing is to be
    // freed.
    const int slot = members().enabledSlotOf(leaverFrom(text));
    if (slot == 0)
        return;
    team.memberList.release(slot);
    // The tick must not outlast the member, or the next one in this slot would count as bridged.
    memberSlot(slot).bridged->setChecked(false);
}
