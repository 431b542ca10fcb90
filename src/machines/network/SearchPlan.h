#pragma once

#include <QString>
#include <QStringList>

#include <array>
#include <optional>
#include <vector>

/// The options of the member search, as the operator has set them.
struct SearchOptions
{
    QString ownAddress = {};
    /// Where everybody in the own network hears.
    QString ownBroadcastAddress = {};
    /// "個別探索": host by host in the own network, and nothing else.
    bool hostByHost = false;
    /// "クラス標準のサブネットマスクではない時"
    bool classless = false;
    /// "下のﾈｯﾄﾜｰｸｱﾄﾞﾚｽを探す", with the three addresses below it.
    bool remoteSites = false;
    std::array<QString, 3> sites{};
    /// "指定IPのみ探す": the sites' PCs themselves, not their networks.
    bool onlySites = false;
    /// "リモート接続で通信する。"
    bool remoteConnection = false;
    /// "接続先VPN 192.168.123.＊"
    bool otherVpn = false;
    /// "IP50探索"
    bool upToHost50 = false;
    /// This PC bridges for a venue ("逆Ｃ方式ブリッジ係り") and has this address on the venue's network.
    std::optional<QString> venueAddress = {};
};

/// One address that the search request goes to.
struct SearchTarget
{
    enum class Kind { Broadcast, NetworkBroadcast, Host, ScannedHost, Venue, Bridged };

    QString address;
    Kind kind = Kind::Host;
};

struct SearchPlan
{
    /// In this order; there is a pause before each scanned host.
    std::vector<SearchTarget> targets;
    /// Lines for the record of the search.
    QStringList records;
    /// What the operator is told.
    QStringList notices;
};

SearchPlan planSearch(const SearchOptions &options);
/// Only the network of the remote connection.
SearchPlan planRemoteSearch(const SearchOptions &options);
