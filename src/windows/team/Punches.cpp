#include "team/Punches.h"

#include "internet/Ip_list.h"
#include "network/IpAddress.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

namespace {

constexpr int pauseBetweenPunches = 50;

/// "全パンチ"
bool punchesAll()
{
    return Fip_list->CheckBox45->isChecked();
}

/// "ﾊﾟﾝﾁ記録"
bool keepsStatus()
{
    return Fip_list->CheckBox31->isChecked();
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
    const MemberTable table = members();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (table[slot].enabled && table[slot].bridged)
            PunchPeerFromBridge(parcel, slot);
        else if (table[slot].enabled)
            PunchPeer(parcel, slot);
    }
    team.transport.outbox.send(std::move(parcel));
}

void Punches::PunchSearchPorts()
{
    const MemberTable table = members();
    Parcel parcel;
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (!table[slot].enabled || table[slot].bridged)
            continue;
        parcel.failAs(QString::number(88 + slot));
        for (const Service service : {Service::MemberSearch, Service::BroadcastSearch})
            add(parcel, slot, service);
    }
    team.transport.outbox.send(std::move(parcel));
}

void Punches::PunchPeer(Parcel &parcel, int slot)
{
    parcel.failAs(QStringLiteral("ip27"));
    for (const Service service : {Service::Display, Service::Inquiry, Service::EchoBack})
        add(parcel, slot, service);
    // The audience waits for this one.
    parcel.failAs(QStringLiteral("ip27②"));
    for (int again = 0; again < 2; ++again)
        add(parcel.pause(pauseBetweenPunches), slot, Service::Display);
    if (!punchesAll())
        return;
    parcel.failAs(QStringLiteral("ip28"));
    for (const ServiceRule &rule : allServices()) {
        const bool isDone = rule.service == Service::Display || rule.service == Service::Inquiry ||
                            rule.service == Service::EchoBack;
        if (!isDone && !rule.isBridgeSide() && team.transport.socket(rule.service).isOpen())
            add(parcel, slot, rule.service);
    }
}

void Punches::PunchPeerFromBridge(Parcel &parcel, int slot)
{
    parcel.failAs(QStringLiteral("ip29"));
    for (const Service service :
         {Service::Display, Service::Inquiry, Service::BridgedMonitorRows, Service::EchoBack,
          Service::Monitor, Service::EightMonitor, Service::Undo, Service::Contact, Service::MemberSearch,
          Service::BroadcastSearch, Service::Partner, Service::Leave})
        add(parcel, slot, service, Route::Bridge);
    for (int again = 0; again < 2; ++again)
        add(parcel.pause(pauseBetweenPunches), slot, Service::Display, Route::Bridge);
}

/// Punch words always travel between the ports of channel 1.
void Punches::add(Parcel &parcel, int slot, Service service, Route route)
{
    UdpService &from = team.transport.socket(route == Route::Bridge ? bridgeSideOf(service) : service);
    parcel.add(from, hostAddress(members()[slot].address), designPort(service), punchWord);
    if (keepsStatus())
        status.wait(slot, service);
}

void Punches::take(Service service, const QString &sender, bool isAnswer)
{
    const int slot = members().slotOf(sender);
    if (slot == 0)
        return;
    if (isAnswer && service == Service::Display)
        PunchAnsweredFlags.at(slot) = true;
    if (!keepsStatus())
        return;
    if (isAnswer)
        status.takeAnswer(slot, service);
    else
        status.takePunch(slot, service);
}
