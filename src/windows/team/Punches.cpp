#include "team/Punches.h"

#include "internet/Ip_list.h"
#include "network/IpAddress.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

constexpr int pauseBetweenPunches = 50;

/// "全パンチ"
bool punchesAll()
{
    return Fip_list->CheckBox45->isChecked();
}

} // namespace

Punches::Punches(Team &team) : team(team)
{
    connect(&team.transport, &Transport::punched, this, &Punches::take);
}

void Punches::PunchAllMembers()
{
    Parcel parcel;
    parcel.apart(); // captions don't wait for its pauses
    for (const Recipient &member : recipients()) {
        if (member.route == Route::Bridge)
            PunchPeerFromBridge(parcel, member);
        else
            PunchPeer(parcel, member);
    }
    team.transport.outbox.send(std::move(parcel));
}

void Punches::PunchSearchPorts()
{
    Parcel parcel;
    for (const Recipient &member : recipients(Route::Lan)) {
        parcel.failAs(QString::number(88 + member.slot));
        for (const Service service : {Service::MemberSearch, Service::BroadcastSearch})
            add(parcel, member, service);
    }
    team.transport.outbox.send(std::move(parcel));
}

void Punches::openWay(const QString &address)
{
    for (const ServiceRule &rule : allServices()) {
        UdpService &from = team.transport.socket(rule.service);
        // The echo goes the same way on both sides.
        const bool isUsed = rule.isBridgeSide() == bridges() || rule.service == Service::EchoBack;
        if (isUsed && from.isOpen() && !from.isCrowded())
            from.send(hostAddress(address), designPort(rule.answersTo), punchWord);
    }
}

void Punches::PunchPeer(Parcel &parcel, const Recipient &member)
{
    parcel.failAs(QStringLiteral("ip27"));
    for (const Service service : {Service::Display, Service::Inquiry, Service::EchoBack})
        add(parcel, member, service);
    // The audience waits for this one.
    parcel.failAs(QStringLiteral("ip27②"));
    for (int again = 0; again < 2; ++again)
        add(parcel.pause(pauseBetweenPunches), member, Service::Display);
    if (!punchesAll())
        return;
    parcel.failAs(QStringLiteral("ip28"));
    for (const ServiceRule &rule : allServices()) {
        const bool isDone = rule.service == Service::Display || rule.service == Service::Inquiry ||
                            rule.service == Service::EchoBack;
        if (!isDone && !rule.isBridgeSide() && team.transport.socket(rule.service).isOpen())
            add(parcel, member, rule.service);
    }
}

void Punches::PunchPeerFromBridge(Parcel &parcel, const Recipient &member)
{
    parcel.failAs(QStringLiteral("ip29"));
    for (const Service service :
         {Service::Display, Service::Inquiry, Service::BridgedMonitorRows, Service::EchoBack,
          Service::Monitor, Service::EightMonitor, Service::Undo, Service::Contact, Service::MemberSearch,
          Service::BroadcastSearch, Service::Partner, Service::Leave})
        add(parcel, member, service);
    for (int again = 0; again < 2; ++again)
        add(parcel.pause(pauseBetweenPunches), member, Service::Display);
}

/// Punch words always travel between the ports of channel 1.
void Punches::add(Parcel &parcel, const Recipient &member, Service service)
{
    UdpService &from = team.transport.socket(member.route == Route::Bridge ? bridgeSideOf(service) : service);
    parcel.add(from, hostAddress(member.address), designPort(service), punchWord);
    if (recordsPunches())
        status.wait(member.slot, service);
}

void Punches::take(Service service, const QString &sender, bool isAnswer)
{
    const int slot = members().slotOf(sender);
    if (slot == 0)
        return;
    if (isAnswer && service == Service::Display)
        PunchAnsweredFlags.at(slot) = true;
    if (!recordsPunches())
        return;
    if (isAnswer)
        status.takeAnswer(slot, service);
    else
        status.takePunch(slot, service);
}
