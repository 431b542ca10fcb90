/*
 * Checks which addresses planSearch() picks for a set of options and which notices and records go
 * with them. A plan is only data, so nothing is sent and the tests need no network. Within a test
 * the options are changed step by step, so a later check still has the settings of the earlier
 * ones.
 */
#include "TestMain.h"

#include "network/SearchPlan.h"

class SearchPlanTest : public QObject
{
    Q_OBJECT

    static QStringList addresses(const SearchPlan &plan)
    {
        QStringList addresses;
        for (const SearchTarget &target : plan.targets)
            addresses.append(target.address);
        return addresses;
    }

private slots:
    void ownNetwork()
    {
        SearchOptions options{.ownAddress = "172.16.5.9", .ownBroadcastAddress = "172.16.7.255"};
        QCOMPARE(addresses(planSearch(options)), QStringList{"172.16.7.255"});
        options.classless = true;
        QCOMPARE(addresses(planSearch(options)), QStringList{"255.255.255.255"});
        // Without a readable own address there is no network to search, so the plan has a notice
        // and no targets.
        const SearchPlan lost = planSearch({.ownAddress = "読込み失敗"});
        QVERIFY(lost.targets.empty());
        QCOMPARE(lost.notices, QStringList{"自分のＩＰアドレスが間違っています。"});
    }

    void hostByHost()
    {
        const QStringList hosts = addresses(planSearch({.ownAddress = "10.0.7.3", .hostByHost = true}));
        // The hosts 2 to 250 are 249, so the own one, 3, isn't left out.
        QCOMPARE(hosts.size(), 249);
        QCOMPARE(hosts.first(), QString("10.0.7.2"));
        QCOMPARE(hosts.last(), QString("10.0.7.250"));
    }

    void remoteSites()
    {
        SearchOptions options{
            .ownAddress = "192.168.1.20", .ownBroadcastAddress = "192.168.1.255", .remoteSites = true};
        // Empty sites are passed over without a notice. The filled one becomes the broadcast
        // address of the whole 10 network, or stays the single host once onlySites is set.
        options.sites = {"", "10.20.30.40", ""};
        QCOMPARE(addresses(planSearch(options)), QStringList({"192.168.1.255", "10.255.255.255"}));
        options.onlySites = true;
        QCOMPARE(addresses(planSearch(options)), QStringList({"192.168.1.255", "10.20.30.40"}));
        // A wrong address stops what comes after the own network.
        options.sites[2] = "abc";
        // This address is valid but comes after the wrong site, so it gets no target either.
        options.venueAddress = "192.168.1.100";
        const SearchPlan plan = planSearch(options);
        QCOMPARE(addresses(plan), QStringList{"192.168.1.255"});
        QCOMPARE(
            plan.notices,
            QStringList{"「パートナー」ページの「遠隔地で使う」の\n３番目のＩＰアドレスが間違っています。"});
    }

    void remoteConnection()
    {
        SearchOptions options{.ownAddress = "192.168.100.7", .remoteConnection = true};
        QCOMPARE(addresses(planSearch(options)).last(), QString("192.168.100.20"));
        options.upToHost50 = true;
        QCOMPARE(planSearch(options).targets.size(), 50u);
        QCOMPARE(planSearch(options).records,
                 QStringList{"◆リモート接続の探索をした。2～50★(192.168.100.7)"});
        // upToHost50 is still set, yet otherVpn wins: the row of hosts shrinks to one target, and
        // a notice gives the reason.
        options.otherVpn = true;
        QCOMPARE(planSearch(options).targets.size(), 1u);
        QCOMPARE(planSearch(options).notices, QStringList{"◆リモート接続で192.168以外は探索できません。"});
    }
};

VARNEL_TEST(SearchPlanTest)
#include "SearchPlanTest.moc"
