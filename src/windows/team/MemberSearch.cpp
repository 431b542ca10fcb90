#include "team/MemberSearch.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "network/SearchMessage.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/InputGroup.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QTimer>

namespace {

constexpr int scanPause = 50;

/// Where the display machines of a venue find this PC, if it bridges to them; empty when it has no such
/// address.
std::optional<QString> venueAddress()
{
    if (!orvo2e->StartupReady || !bridgesReverseC())
        return std::nullopt;
    const QString address = Fip_list->Edit72->text();
    return isOwnAddress(hostAddress(address)) ? address : QString();
}

SearchOptions optionsNow()
{
    // Before the start-up has ended the internet window's options don't count.
    const bool asksInternetWindow = orvo2e->StartupReady;
    return {
        .ownAddress = ownIpAddress(),
        .ownBroadcastAddress = ownBroadcastAddress(),
        .hostByHost = orvo2e->CheckBox117->isChecked(),
        .classless = hasOddSubnetMask(),
        .remoteSites = orvo2e->CheckBox71->isChecked(),
        .sites = {orvo2e->Edit98->text(), orvo2e->Edit99->text(), orvo2e->Edit100->text()},
        .onlySites = orvo2e->CheckBox72->isChecked(),
        .remoteConnection = asksInternetWindow && usesRemoteConnection(),
        .otherVpn = usesOtherVpn(),
        .upToHost50 = Fip_list->CheckBox95->isChecked(),
        .venueAddress = venueAddress(),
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
    case SearchTarget::Kind::Bridged:
        return QStringLiteral("ip25");
    }
    Q_UNREACHABLE();
}

/// The ticked PCs of "探索するＩＰアドレス".
QStringList listedAddresses()
{
    // "LANで通信しない(ﾛｰｶﾙIP不許可)"
    const bool onlyGlobal = worksAtHome() && Fip_list->CheckBox7->isChecked();
    QStringList addresses = Fip_list->listedPeers();
    addresses.removeIf([onlyGlobal](const QString &address) {
        return onlyGlobal ? !isGlobalAddress(address) : !isIpAddress(address);
    });
    return addresses;
}

QByteArray requestFrom(const QString &address)
{
    return toCp932(searchRequestText(address, ownMemberName(), GroupNumber()));
}

/// An answer that nobody asked for: a member that knows this PC ignores it, one that was started again takes
/// it in.
void remind(Transport &transport, const QString &member)
{
    const QString text =
        searchAnswerText(ownAddressFor(Route::Lan), member, ownMemberName(), QStringLiteral("Ans"));
    transport.socket(Service::MemberSearch)
        .send(hostAddress(member), transport.port(Service::MemberSearch), toCp932(text));
}

} // namespace

MemberSearch::MemberSearch(Team &team) : team(team)
{
    connect(&pace, &Timer::timeout, this, &MemberSearch::askNextHost);
    connect(&pulse, &Timer::timeout, this, &MemberSearch::stayInTouch);
}

void MemberSearch::StartMemberSearch()
{
    const SearchOptions options = optionsNow();
    search(planSearch(options));
    showsProgress = options.hostByHost;
    if (worksAtHome()) // nobody else is in this network
        searchListed();
}

void MemberSearch::SearchRemoteMembers()
{
    search(planRemoteSearch(optionsNow()));
}

void MemberSearch::search(const SearchPlan &plan)
{
    endScan();
    for (const QString &record : plan.records)
        addTroubleLine(record);
    for (const QString &notice : plan.notices)
        AddMessageLog(notice);
    std::vector<SearchTarget> atOnce;
    for (const SearchTarget &target : plan.targets) {
        if (target.kind == SearchTarget::Kind::ScannedHost)
            hosts.push_back(target.address);
        else
            atOnce.push_back(target);
    }
    if (!hosts.empty())
        pace.setInterval(scanPause);
    const auto askAll = [this, atOnce] {
        for (const SearchTarget &target : atOnce)
            ask(target);
    };
    askAll();
    // Whoever missed it, or whose answer got lost, would stay without this PC's captions. A partner's pair
    // would end by another search.
    const auto askAgain = [this, askAll] {
        if (!isMemberListFixed() && !team.memberAdmission.GroupFull() && !team.partner.PartnerDesignated())
            askAll();
    };
    for (const int later : {300, 900})
        QTimer::singleShot(later, this, askAgain);
}

void MemberSearch::searchListed()
{
    for (const QString &address : listedAddresses()) {
        team.punches.openWay(address); // for the answer, and for all that a member sends
        ask({address, bridges() ? SearchTarget::Kind::Bridged : SearchTarget::Kind::Host});
    }
}

/// At home also those become members who come later, or again.
void MemberSearch::stayInTouch()
{
    if (!worksAtHome() && !bridges())
        return;
    const bool asks = !isMemberListFixed() && !team.memberAdmission.GroupFull();
    for (const QString &address : listedAddresses()) {
        team.punches.openWay(address);
        if (!worksAtHome())
            continue;
        if (members().enabledSlotOf(address) != 0)
            remind(team.transport, address);
        else if (asks)
            askAtOnce(address);
    }
}

void MemberSearch::ask(const SearchTarget &target)
{
    using Kind = SearchTarget::Kind;
    const Route route =
        target.kind == Kind::Venue || target.kind == Kind::Bridged ? Route::Bridge : Route::Lan;
    const QString ownAddress = target.kind == Kind::Venue ? Fip_list->Edit72->text() : ownAddressFor(route);
    team.transport.send(Service::BroadcastSearch, target.address, requestFrom(ownAddress),
                        failureTagOf(target.kind), route);
}

/// Beside the outbox: there captions would wait for as long as a scan lasts.
bool MemberSearch::askAtOnce(const QString &address)
{
    return team.transport.socket(Service::BroadcastSearch)
        .send(hostAddress(address), team.transport.port(Service::BroadcastSearch),
              requestFrom(ownAddressFor(Route::Lan)));
}

void MemberSearch::askNextHost()
{
    const QString host = hosts.front();
    hosts.pop_front();
    if (!askAtOnce(host) && !std::exchange(hasFailed, true))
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
