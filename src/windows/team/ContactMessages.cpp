/*
 * Sends the texts of the contact windows and brings incoming ones to received(). An outgoing text
 * is encrypted if that is enabled, measured, and queued as one parcel for each way. With drop
 * prevention, an incoming text that was not broadcast passes through dropPrevention, and showDue()
 * takes it out when it is due; otherwise it goes straight to take(). There a bridging PC also
 * sends the text on to the other side.
 */
#include "team/ContactMessages.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/GroupMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

// What counts is the datagram as it travels, with its digit and any cipher; one of exactly the
// limit is already refused.
bool arrives(const QByteArray &datagram)
{
    if (datagram.size() < ruleOf(Service::Contact).limit)
        return true;
    AddMessageLog(QStringLiteral("連絡文が長すぎるので送信しませんでした。文を分けてください。"));
    return false;
}

} // namespace

ContactMessages::ContactMessages(Team &team) : team(team)
{
    team.transport.handleBothSides(Service::Contact,
                                   [this](const ReceivedText &received) { receive(received); });
    messageWaited.setSingleShot(true);
    connect(&messageWaited, &QTimer::timeout, this, &ContactMessages::showDue);
}

bool ContactMessages::SendContactMessage(const QString &text, std::optional<Route> onlyBy)
{
    // Each way gets its own parcel and its own digit. A text refused for the first way isn't tried
    // on the second, so the operator is told once.
    if (!onlyBy)
        return SendContactMessage(text, Route::Lan) && SendContactMessage(text, Route::Bridge);
    QString digit;
    if (preventsDrops()) {
        // A new way starts from 0, so its first text bears 1, and 9 is followed by 0. One count
        // for both ways would look like gaps to a member who hears only one of them.
        int &last = lastDigits[*onlyBy];
        digit = QString::number(last = (last + 1) % 10);
    }
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Contact, digit + text);
    if (!arrives(datagram))
        return false;
    // The copies are one datagram with one digit, so that the receiver can tell them from new
    // texts.
    const int copies = preventsDrops() && usesRemoteConnection() ? 4 : 1;
    Parcel parcel(QStringLiteral("renraku1"));
    for (int copy = 0; copy < copies; ++copy) {
        if (copy > 0)
            parcel.pause(100);
        addToMembers(team.transport, parcel, Service::Contact, datagram, recipients(onlyBy));
    }
    team.transport.outbox.send(std::move(parcel));
    return true;
}

bool ContactMessages::BroadcastContactMessage(const QString &text)
{
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Contact, text);
    if (!arrives(datagram) || !team.transport.checkOwnAddress())
        return false;
    Parcel parcel;
    team.transport.addBroadcast(parcel, Service::Contact, datagram, "BC_renraku", "renraku2");
    team.transport.outbox.send(std::move(parcel));
    return true;
}

void ContactMessages::receive(const ReceivedText &received)
{
    // What goes to everybody bears no digit.
    if (!preventsDrops() || reachesManyPcs(received.destination))
        return take(received.sender, received.text());
    const auto arrival = dropPrevention.receive(members().slotOf(received.sender), received.sender,
                                                received.bytes, DropPrevention::Clock::now());
    if (arrival == DropPrevention::Arrival::NoDigit)
        AddMessageLog(QStringLiteral("【-警告-⑭】%1からの連絡は「表示落ち防止」ではない。\n【受信文】%2")
                          .arg(received.sender, received.text()));
    showDue();
}

void ContactMessages::showDue()
{
    for (const DropPrevention::Line &line : dropPrevention.takeDue(DropPrevention::Clock::now())) {
        if (line.afterGap)
            reportGap(line.sender);
        // The first byte is the digit: of "3abc" the text is "abc".
        take(line.sender, fromCp932(line.text.sliced(1)));
    }
    if (const auto rest = dropPrevention.restOfWait(DropPrevention::Clock::now()))
        messageWaited.start(*rest);
}

void ContactMessages::take(const QString &sender, const QString &text)
{
    // A text from the bridged side goes to the LAN and any other to the bridge. Sent back the way
    // it came, it would reach its own side a second time.
    if (orvo2e->StartupReady && bridges())
        SendContactMessage(text, bridgesFor(sender) ? Route::Lan : Route::Bridge);
    emit received(sender, text);
}

void ContactMessages::reportGap(const QString &sender) const
{
    if (isDisplayMachine())
        return;
    const MemberTable table = members();
    const int slot = table.enabledSlotOf(sender);
    const QString name = slot ? table[slot].name : QStringLiteral("班メンバ一覧に無いパソコン");
    AddMessageLog(QStringLiteral("【注意】連絡窓で%1からの連絡番号が飛んだ。").arg(name));
}
