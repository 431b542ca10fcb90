#include "network/PartnerProtocol.h"

#include "network/IpAddress.h"

#include <algorithm>

using Command = PartnerMessage::Command;
using Kind = PartnerMail::Kind;

PartnerMessage messageOf(Kind kind, const QString &ownAddress, const QString &addressee,
                         const QString &ownName)
{
    const bool pairs = kind == Kind::Request || kind == Kind::Answer;
    const Command command = kind == Kind::Confirm ? Command::Confirm
                            : pairs               ? Command::Request
                                                  : Command::Cancel;
    return {.address = ownAddress,
            .addressee = addressee,
            .name = ownName,
            .command = command,
            .wantsAnswer = kind == Kind::Request || kind == Kind::Confirm};
}

PartnerStep PartnerProtocol::request(const MemberTable &members, int fromSlot)
{
    PartnerStep step;
    if (showsPaired(fromSlot) || !members[fromSlot].enabled)
        return step;
    // Unpaired until the answer comes: an unanswered request pairs nobody.
    leaveCurrent(members, step);
    askedSlot = fromSlot;
    step.mails.push_back({fromSlot, Kind::Request});
    return step;
}

PartnerStep PartnerProtocol::cancel(const MemberTable &members, int ofSlot)
{
    PartnerStep step;
    paired[ofSlot - 1] = false;
    slot = 0;
    if (members[ofSlot].enabled)
        step.mails.push_back({ofSlot, Kind::Cancel});
    return step;
}

PartnerStep PartnerProtocol::cancelCurrent(const MemberTable &members)
{
    PartnerStep step;
    leaveCurrent(members, step);
    return step;
}

PartnerStep PartnerProtocol::receive(const MemberTable &members, const PartnerMessage &message)
{
    PartnerStep step;
    for (int from = 1; from <= MemberTable::size; ++from) {
        if (!members[from].enabled || members[from].address != message.address)
            continue;
        switch (message.command) {
        case Command::Request:
            // A farewell to the very PC that asks would undo the pairing there, as when two requests cross.
            if (slot != 0 && members[slot].address == message.address)
                paired[slot - 1] = false;
            else
                leaveCurrent(members, step);
            pairWith(members, from, step);
            if (message.wantsAnswer)
                step.mails.push_back({from, Kind::Answer});
            break;
        case Command::Confirm:
            step.notices.append(QStringLiteral("★パートナーから念押し通信を受信した。"));
            pairWith(members, from, step);
            break;
        case Command::Cancel:
            paired[from - 1] = false;
            // A former partner's late word must not end the pairing that followed.
            if (slot == 0 || slot == from) {
                slot = 0;
                step.captionName = QString();
            }
            break;
        case Command::Unknown:
            break;
        }
    }
    repair(step);
    return step;
}

void PartnerProtocol::leaveCurrent(const MemberTable &members, PartnerStep &step)
{
    if (slot == 0)
        return;
    paired[slot - 1] = false;
    if (isIpAddress(members[slot].address))
        step.mails.push_back({slot, Kind::Farewell});
    slot = 0;
}

void PartnerProtocol::pairWith(const MemberTable &members, int newSlot, PartnerStep &step)
{
    slot = newSlot;
    askedSlot = 0;
    address = members[newSlot].address;
    paired[newSlot - 1] = true;
    step.captionName = members[newSlot].name;
}

void PartnerProtocol::repair(PartnerStep &step)
{
    if (std::count(paired.begin(), paired.end(), true) < 2)
        return;
    paired.fill(false);
    if (slot != 0)
        paired[slot - 1] = true;
    step.notices.append(QStringLiteral("【エラー】■パートナの数が2個以上■になっていたの強制的に戻した。"));
}
