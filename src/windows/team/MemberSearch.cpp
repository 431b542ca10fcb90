#include "team/MemberSearch.h"

#include "app/MessageLog.h"
#include "app/Unit1.h"
#include "internet/Ip_list.h"
#include "network/IpAddress.h"
#include "network/SearchMessage.h"
#include "team/InputGroup.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

constexpr int scanPause = 50;

SearchOptions optionsNow()
{
    // Before the start-up has ended the internet window's options don't count.
    const bool asksInternetWindow = orvo2e->StartupReady;
    return {
        .ownAddress = orvo2e->Edit35->text(),
        .hostByHost = orvo2e->CheckBox117->isChecked(),
        .classless = hasOddSubnetMask(),
        .remoteSites = orvo2e->CheckBox71->isChecked(),
        .sites = {orvo2e->Edit98->text(), orvo2e->Edit99->text(), orvo2e->Edit100->text()},
        .onlySites = orvo2e->CheckBox72->isChecked(),
        .remoteConnection = asksInternetWindow && usesRemoteConnection(),
        .otherVpn = Fip_list->CheckBox94->isChecked(),
        .upToHost50 = Fip_list->CheckBox95->isChecked(),
        .venueAddress =
            asksInternetWindow && bridgesReverseC() ? std::optional(Fip_list->Edit72->text()) : std::nullopt,
    };
}

QString failureTagOf(SearchTarget::Kind kind)
{
    switch (kind) {
    case SearchTarget::Kind::Broadcast:
        return QStringLiteral("BC1");
    case SearchTarget::Kind::NetworkBroadcast:
        return QStringLiteral("2");
    case SearchTarget::Kind::Host:
        return QStringLiteral("3");
    case SearchTarget::Kind::ScannedHost:
        return QStringLiteral("1");
    case SearchTarget::Kind::Venue:
        return QStringLiteral("ip25 BC");
    }
    Q_UNREACHABLE();
}

QByteArray requestFrom(const QString &address)
{
    return toCp932(searchRequestText(address, orvo2e->Edit30->text(), GroupNumber()));
}

} // namespace

MemberSearch::MemberSearch(Team &team) : team(team)
{
    connect(&pace, &Timer::timeout, this, &MemberSearch::askNextHost);
}

void MemberSearch::StartMemberSearch()
{
    endScan();
    const SearchOptions options = optionsNow();
    const SearchPlan plan = planSearch(options);
    for (const QString &record : plan.records)
        addTroubleLine(record);
    for (const QString &notice : plan.notices)
        AddMessageLog(notice);
    for (const SearchTarget &target : plan.targets) {
        if (target.kind == SearchTarget::Kind::ScannedHost)
            hosts.push_back(target.address);
        else
            ask(target);
    }
    showsProgress = options.hostByHost;
    if (!hosts.empty())
        pace.setInterval(scanPause);
}

void MemberSearch::PunchSearchPorts()
{
    const MemberTable table = members();
    Parcel parcel;
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (!table[slot].enabled || table[slot].bridged)
            continue;
        parcel.failAs(QString::number(88 + slot));
        // Punch words always travel between the ports of channel 1.
        for (const Service service : {Service::MemberSearch, Service::BroadcastSearch})
            parcel.add(team.transport.socket(service), hostAddress(table[slot].address), designPort(service),
                       punchWord);
    }
    team.transport.outbox.send(std::move(parcel));
}

void MemberSearch::ask(const SearchTarget &target)
{
    const bool atVenue = target.kind == SearchTarget::Kind::Venue;
    const QByteArray request = requestFrom((atVenue ? Fip_list->Edit72 : orvo2e->Edit35)->text());
    team.transport.send(Service::BroadcastSearch, target.address, request, failureTagOf(target.kind),
                        atVenue ? Route::Bridge : Route::Lan);
}

void MemberSearch::askNextHost()
{
    const QString host = hosts.front();
    hosts.pop_front();
    // Beside the outbox: it would hold back captions for as long as the scan lasts.
    const bool sent = team.transport.socket(Service::BroadcastSearch)
                          .send(hostAddress(host), team.transport.port(Service::BroadcastSearch),
                                requestFrom(orvo2e->Edit35->text()));
    if (!sent && !std::exchange(hasFailed, true))
        AddMessageLog(sendFailureNotice(QStringLiteral("1")));
    if (showsProgress)
        orvo2e->Button47->setText(QStringLiteral("探索中→") + host.section(u'.', 3));
    if (hosts.empty())
        endScan();
}

void MemberSearch::endScan()
{
    pace.stop();
    hosts.clear();
    hasFailed = false;
    if (std::exchange(showsProgress, false))
        orvo2e->Button47->setText(QStringLiteral("メンバーを探す"));
}
