/*
 * Connects the partner protocol with the screen and the network. Clicks, received messages and
 * calls from elsewhere go to the protocol object, which works out a step from the current member
 * table. carryOut then performs that step: notices first, then mails, the title and the buttons.
 * The protocol object holds the pairing, and the buttons in both windows are drawn from it.
 * Whether the pairing is fixed is tested before carryOut, not in it.
 */
#include "team/PartnerLink.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

/// "ﾊﾟｰﾄﾅｰ固定": the pairing stays as it is.
bool isPartnerFixed()
{
    return orvo2e->CheckBox7->isChecked();
}

/// How the notice of a failed sending calls the mail.
int failureTagOf(const PartnerMail &mail)
{
    using Tags = std::array<int, MemberTable::size>;
    // Requests and cancels look up their tag by slot, counted from 1: for slot 3 a request has 13,
    // a cancel 9 and an answer 43. Slot 0 would make at() throw.
    switch (mail.kind) {
    case PartnerMail::Kind::Request:
        return Tags{7, 12, 13, 14, 21, 22, 23, 24}.at(mail.slot - 1);
    case PartnerMail::Kind::Answer:
        return 40 + mail.slot;
    case PartnerMail::Kind::Cancel:
        return Tags{8, 5, 9, 11, 25, 26, 27, 28}.at(mail.slot - 1);
    case PartnerMail::Kind::Farewell:
        return 29;
    case PartnerMail::Kind::Confirm:
        return 100;
    }
    // Getting here is undefined behaviour, so a new kind needs its own case above.
    Q_UNREACHABLE();
}

/// Keeps the button's place free while it is hidden. Two operators often ask each other at the same time:
/// the later click must not hit the button that takes the place of the first.
void keepPlace(QPushButton *button)
{
    // sizePolicy() returns a copy, so the changed policy has to be set again.
    QSizePolicy policy = button->sizePolicy();
    policy.setRetainSizeWhenHidden(true);
    button->setSizePolicy(policy);
}

} // namespace

PartnerLink::PartnerLink(Team &team) : team(team)
{
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const auto request = [this, slot] {
            CancelCurrentPartner();
            RequestPartner(slot);
        };
        const auto cancel = [this, slot] { CancelPartner(slot); };
        for (QPushButton *const button : {memberSlot(slot).request, memberSlot(slot).partner,
                                          Fmoni8_qa->row(slot).request, Fmoni8_qa->row(slot).partner})
            keepPlace(button);
        connect(memberSlot(slot).request, &QPushButton::clicked, this, request);
        connect(Fmoni8_qa->row(slot).request, &QPushButton::clicked, this, request);
        connect(memberSlot(slot).partner, &QPushButton::clicked, this, cancel);
        connect(Fmoni8_qa->row(slot).partner, &QPushButton::clicked, this, cancel);
    }
    team.transport.handle(
        Service::Partner, [this](const ReceivedText &received) { HandlePartnerMessage(received); },
        [] { return !isPartnerFixed(); });
    team.transport.handle(Service::BridgePartner,
                          [this](const ReceivedText &received) { HandlePartnerMessage(received); });
    connect(&team.transport, &Transport::heard, this, [this](Service service, const ReceivedText &received) {
        if (service == Service::BroadcastSearch)
            hearAlone(received.sender);
    });
    // Gives the buttons their first state; after that carryOut refreshes them.
    showButtons();
}

Recipient PartnerLink::recipient() const
{
    const int slot = PartnerSlot();
    // The slot is tested first, so the table is not read without a partner. The result then has
    // slot 0, the last partner's address and the LAN route.
    const bool overBridge = slot != 0 && bridges() && members()[slot].bridged;
    return {slot, PartnerAddress(), overBridge ? Route::Bridge : Route::Lan};
}

void PartnerLink::RequestPartner(int slot)
{
    if (!isPartnerFixed())
        carryOut(protocol.request(members(), slot));
}

bool PartnerLink::makePartner(const QString &address)
{
    const int slot = members().enabledSlotOf(address);
    if (slot == 0 || isPartnerFixed())
        return false;
    // An existing pair gets only a confirming mail. No step is carried out, so title and buttons
    // stay and partnerChanged is not emitted.
    if (protocol.showsPaired(slot)) {
        send({slot, PartnerMail::Kind::Confirm});
        return true;
    }
    CancelCurrentPartner();
    RequestPartner(slot);
    RequestPartner(slot); // nobody sits there to ask again when the first one is lost
    return true;
}

void PartnerLink::CancelPartner(int slot)
{
    if (!isPartnerFixed())
        carryOut(protocol.cancel(members(), slot));
}

void PartnerLink::CancelCurrentPartner()
{
    // Unlike CancelPartner, this does not ask whether the pairing is fixed.
    carryOut(protocol.cancelCurrent(members()));
}

void PartnerLink::standAlone()
{
    orvo2e->CheckBox7->setChecked(false);
    CancelCurrentPartner();
    // carryOut sets the title only when the step has a caption name, so it is cleared here in any
    // case.
    team.titles.setPartner({});
}

bool PartnerLink::turnsAway(const QString &sender)
{
    const int slot = members().enabledSlotOf(sender);
    // An unlisted sender is turned away only while there is a partner and the trust check does not
    // admit it.
    if (slot == 0)
        return PartnerDesignated() && !team.trust.admits(sender, QStringLiteral("モニター"));
    if (protocol.expects(slot) || (PartnerDesignated() && sender == PartnerAddress()))
        return false;
    // One timer serves all senders and starts out expired. With texts at 0, 300 and 1100 ms,
    // farewells leave at 0 and 1100.
    if (nextReminder.hasExpired()) { // it has missed the first farewell
        nextReminder.setRemainingTime(1000);
        send({slot, PartnerMail::Kind::Farewell});
    }
    return true;
}

void PartnerLink::HandlePartnerMessage(const ReceivedText &received)
{
    // The text names a member. Behind a router or a bridge that need not be the address that it comes from.
    const PartnerMessage message = partnerMessageFrom(received.text());
    // The address in the text must belong to an enabled member, while trust is asked about the
    // real sender, and only after that.
    if (members().enabledSlotOf(message.address) != 0 &&
        team.trust.admits(received.sender, QStringLiteral("パートナーの変更")))
        carryOut(protocol.receive(members(), message));
}

void PartnerLink::hearAlone(const QString &address)
{
    // Acts as if the partner had sent a cancel. The receiver's address and the sender's name stay
    // empty.
    if (PartnerDesignated() && address == PartnerAddress() && !isPartnerFixed())
        carryOut(protocol.receive(members(), messageOf(PartnerMail::Kind::Cancel, address, {}, {})));
}

void PartnerLink::carryOut(const PartnerStep &step)
{
    for (const QString &notice : step.notices)
        AddMessageLog(notice);
    for (const PartnerMail &mail : step.mails)
        send(mail);
    if (step.captionName || !PartnerDesignated())
        orvo2e->RichEdit27->clear(); // nobody finishes what a former partner was typing
    if (step.captionName) {
        // The title is set before the signal, so whoever listens finds it up to date.
        team.titles.setPartner(*step.captionName);
        emit partnerChanged();
    }
    showButtons();
}

void PartnerLink::send(const PartnerMail &mail)
{
    const Member member = members()[mail.slot];
    // A farewell to a bridged member takes the bridge even when this PC is not bridging; other
    // mails then go by LAN.
    const bool overBridge = member.bridged && (bridges() || mail.kind == PartnerMail::Kind::Farewell);
    const Route route = overBridge ? Route::Bridge : Route::Lan;
    // The own address depends on the route, so the route must be settled first. The receiver looks
    // this address up in its member table.
    const QByteArray text =
        toCp932(partnerText(messageOf(mail.kind, ownAddressFor(route), member.address, ownMemberName())));
    team.transport.send(Service::Partner, member.address, text, QString::number(failureTagOf(mail)), route);
}

void PartnerLink::showButtons()
{
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        // In each window one button of the pair is shown and the other hidden.
        const bool paired = protocol.showsPaired(slot);
        memberSlot(slot).request->setHidden(paired);
        memberSlot(slot).partner->setVisible(paired);
        Fmoni8_qa->row(slot).request->setHidden(paired);
        Fmoni8_qa->row(slot).partner->setVisible(paired);
    }
}
