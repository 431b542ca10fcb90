#include "team/MemberAdmission.h"

#include "internet/Ip_list.h"
#include "network/IpAddress.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "records/InputRecord.h"
#include "team/InputGroup.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

/// The record page keeps what the operators type; strangers can't fill it.
constexpr int mostRecords = 1000;

bool concernsThisPc(const SearchMessage &message)
{
    // Without a command it is no search message, whatever its first field looks like.
    return !message.command.isEmpty() && message.address != plainAddress(ownIpAddress()) &&
           message.concernsGroup(GroupNumber());
}

/// A PC behind a router knows another address of its own than the one that it is reached by.
void useRealAddress(SearchMessage &message, const QString &sender)
{
    if (isIpAddress(message.address) && !isGlobalAddress(message.address) && isGlobalAddress(sender))
        message.address = sender;
}

/// The same for this one: whoever answers tells the address by which it is reached.
void learnOwnAddress(const SearchMessage &answer, const QString &sender)
{
    QLineEdit &own = *Fip_list->Edit1; // "グローバルＩＰアドレス"
    if (Fip_list->isListedPeer(sender) && isGlobalAddress(answer.addressee) &&
        !isGlobalAddress(plainAddress(own.text())))
        own.setText(answer.addressee);
}

/// How the notice of an answer that can't be sent calls it.
int failureTagOf(const Admission &admission, bool toRequest)
{
    const int slot = admission.answeredSlot;
    if (!toRequest)
        return (admission.newSlot != 0 ? 50 : 58) + slot;
    if (admission.full)
        return 77;
    if (admission.newSlot != 0)
        return 68 + slot;
    return slot <= 2 ? 77 + slot : 78 + slot; // there is no 80
}

} // namespace

MemberAdmission::MemberAdmission(Team &team) : team(team)
{
    const auto takesRequests = [] {
        return (!isMemberListFixed() || hasFixedMembers()) && isIpAddress(ownIpAddress());
    };
    const auto takesAnswers = [] { return !isMemberListFixed(); };
    team.transport.handle(
        Service::BroadcastSearch, [this](const ReceivedText &received) { hearRequest(received, false); },
        takesRequests);
    team.transport.handle(
        Service::BridgeBroadcastSearch, [this](const ReceivedText &received) { hearRequest(received, true); },
        takesRequests);
    team.transport.handle(
        Service::MemberSearch, [this](const ReceivedText &received) { hearAnswer(received, false); },
        takesAnswers);
    team.transport.handle(
        Service::BridgeMemberSearch, [this](const ReceivedText &received) { hearAnswer(received, true); },
        takesAnswers);
}

void MemberAdmission::record(const QString &line)
{
    if (++records <= mostRecords)
        recordNotice(line);
}

/// A member's address must be one that datagrams can go to.
bool MemberAdmission::hasGoodAddress(const QString &address)
{
    if (isIpAddress(address))
        return true;
    record(QStringLiteral("不正ＩＰ受信：") + address);
    return false;
}

void MemberAdmission::hearRequest(const ReceivedText &received, bool overBridge)
{
    SearchMessage request = searchRequestFrom(received.text());
    useRealAddress(request, received.sender);
    // A member of a fixed list that was started again has to find its team.
    if (isMemberListFixed() && members().enabledSlotOf(request.address) == 0)
        return;
    // A request goes to everybody, this PC included, and does not always name the address that it has here.
    if (!isOwnAddress(QHostAddress(received.sender)) && hasGoodAddress(request.address) &&
        concernsThisPc(request))
        carryOut(admitRequest(members(), request, {.on = bridges(), .broughtMessage = overBridge}), request,
                 Heard::Request);
}

void MemberAdmission::hearAnswer(const ReceivedText &received, bool overBridge)
{
    SearchMessage found = searchAnswerFrom(received.text());
    useRealAddress(found, received.sender);
    if (found.command == u"Ful") {
        groupFull = true;
        AddMessageLog(QStringLiteral("%1(%2)です。\n今この入力班は満員です。\n"
                                     "どうしてもこの班に入りたい時は、連絡してください。")
                          .arg(found.name, found.address));
        record(QStringLiteral("満員通知受信：") + received.text());
        return;
    }
    if (!hasGoodAddress(found.address) || !hasGoodAddress(found.addressee) || !concernsThisPc(found))
        return;
    learnOwnAddress(found, received.sender);
    carryOut(admitAnswer(members(), found, {.on = bridges(), .broughtMessage = overBridge}), found,
             Heard::Answer);
}

void MemberAdmission::carryOut(const Admission &admission, const SearchMessage &message, Heard heard)
{
    if (admission.newSlot != 0 && !MemberList::canBeMember(message.address))
        return;
    if (admission.newSlot != 0) {
        team.memberList.admit(admission.newSlot, message.address, message.name, admission.bridged);
        if (!sharesInput() && !std::exchange(toldOfSharing, true))
            AddMessageLog(QStringLiteral(
                "「入力をＬＡＮに流す。」のチェックが無いので、入力した文はメンバーに届かず、\n"
                "メンバーの文もここに表示されません。\n"
                "「メンバーを探す」ボタンを押すとチェックが入ります。"));
    } else if (admission.nameSlot != 0) {
        if (!isMemberListFixed())
            memberSlot(admission.nameSlot).name->setText(message.name);
        if (heard == Heard::Request) // perhaps after a crash in the middle of a line
            Fmoni8_qa->showTyping(admission.nameSlot, {});
    }
    if (admission.answer == Admission::Answer::None)
        return;

    answer(admission, message.address, failureTagOf(admission, heard == Heard::Request));
}

void MemberAdmission::answer(const Admission &admission, const QString &address, int failureTag)
{
    const bool overBridge = admission.answer == Admission::Answer::Bridged;
    const Route route = overBridge ? Route::Bridge : Route::Lan;
    const QString command = admission.full ? QStringLiteral("Ful") : QStringLiteral("Ans");
    const QByteArray text =
        toCp932(searchAnswerText(ownAddressFor(route), address, ownMemberName(), command));
    team.transport.answer(Service::MemberSearch, address, text, QString::number(failureTag), route);
}
