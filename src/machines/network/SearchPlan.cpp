#include "network/SearchPlan.h"

#include "network/IpAddress.h"

#include <algorithm>

using Kind = SearchTarget::Kind;

namespace {

void planBroadcast(SearchPlan &plan, const SearchOptions &options, const QString &everybody)
{
    if (options.classless)
        plan.targets.push_back({QStringLiteral("255.255.255.255"), Kind::Broadcast});
    else
        plan.targets.push_back({everybody, Kind::NetworkBroadcast});
}

void planScan(SearchPlan &plan, const QString &address, int lastHost)
{
    const QString network = address.left(address.lastIndexOf(u'.') + 1);
    for (int host = 2; host <= lastHost; ++host)
        plan.targets.push_back({network + QString::number(host), Kind::ScannedHost});
}

/// False when an address is wrong: then no site is searched.
bool planSites(SearchPlan &plan, const SearchOptions &options)
{
    const QString ordinals = QStringLiteral("１２３");
    for (std::size_t i = 0; i < options.sites.size(); ++i) {
        if (CheckIpAddress(options.sites[i]) == IpCheck::Invalid) {
            plan.notices.append(
                QStringLiteral(
                    "「パートナー」ページの「遠隔地で使う」の\n%1番目のＩＰアドレスが間違っています。")
                    .arg(ordinals[qsizetype(i)]));
            return false;
        }
    }
    for (const QString &site : options.sites) {
        if (site.isEmpty())
            continue;
        if (options.onlySites)
            plan.targets.push_back({site, Kind::Host});
        else
            planBroadcast(plan, options, broadcastAddressOf(site));
    }
    return true;
}

void planRemoteConnection(SearchPlan &plan, const SearchOptions &options)
{
    if (ClassifyIpAddress(options.ownAddress, options.otherVpn) != IpClass::RemoteConnection) {
        plan.notices.append(QStringLiteral("◆リモート接続で192.168以外は探索できません。"));
        return;
    }
    plan.records.append((options.upToHost50 ? QStringLiteral("◆リモート接続の探索をした。2～50★(%1)")
                                            : QStringLiteral("◆リモート接続の探索をした。2～20(%1)"))
                            .arg(options.ownAddress));
    planScan(plan, options.ownAddress, options.upToHost50 ? 50 : 20);
}

void planVenue(SearchPlan &plan, const QString &address)
{
    const QString frame = QStringLiteral("「会場ＨＵＢありブリッジ係り(GP02使用)」枠の");
    if (!isIpAddress(address)) {
        plan.notices.append(frame + QStringLiteral("ＩＰアドレスが間違っています。"));
        return;
    }
    plan.notices.append(frame + QStringLiteral("LANのIPアドレスに対してプロードキャストします。") + address);
    plan.targets.push_back({QStringLiteral("255.255.255.255"), Kind::Venue});
}

} // namespace

SearchPlan planSearch(const SearchOptions &options)
{
    SearchPlan plan;
    if (!isIpAddress(options.ownAddress)) {
        plan.notices.append(QStringLiteral("自分のＩＰアドレスが間違っています。"));
        return plan;
    }
    if (options.hostByHost) {
        plan.records.append(
            QStringLiteral("◆「ファイアウォール・ブロック・モードでメンバ探索をした。2～250★(%1)")
                .arg(options.ownAddress));
        planScan(plan, options.ownAddress, 250);
        return plan;
    }
    planBroadcast(plan, options, options.ownBroadcastAddress);
    if (options.remoteSites && !planSites(plan, options))
        return plan;
    if (options.remoteConnection)
        planRemoteConnection(plan, options);
    if (options.venueAddress)
        planVenue(plan, *options.venueAddress);
    return plan;
}

SearchPlan planRemoteSearch(const SearchOptions &options)
{
    SearchPlan plan;
    planRemoteConnection(plan, options);
    return plan;
}
