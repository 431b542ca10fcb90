#include "internet/InternetRules.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// The PC at the far end of the remote connection, which the others need most.
bool isHostTwo()
{
    const QString network =
        usesOtherVpn() ? QStringLiteral("192.168.123.2") : QStringLiteral("192.168.100.2");
    return ownIpAddress() == network;
}

void tell(QCheckBox *option, const QString &ticked, const QString &unticked)
{
    QObject::connect(option, &QCheckBox::toggled, orvo2e,
                     [=](bool on) { AddMessageLog(on ? ticked : unticked); });
}

} // namespace

InternetRules::InternetRules()
{
    const TFip_list &window = *Fip_list;
    connect(window.CheckBox40, &QCheckBox::toggled, window.GroupBox21, &QWidget::setVisible);
    connect(window.CheckBox6, &QCheckBox::toggled, this, &InternetRules::switchHomeInput);
    connect(window.leaveHome, &QPushButton::clicked, this, &InternetRules::leaveHome);
    connect(window.searchListed, &QPushButton::clicked, this, [] {
        orvo2e->team->RestartMemberSearch();
        if (!worksAtHome()) // else they have been asked
            orvo2e->team->memberSearch.searchListed();
    });

    connect(window.CheckBox48, &QCheckBox::toggled, this, [](bool on) {
        if (!on) {
            orvo2e->team->displayLines.SkipDisplaySend = {};
            orvo2e->team->monitorLines.SkipMonitorSend = {};
        }
    });
    connect(window.CheckBox75, &QCheckBox::toggled, this, &InternetRules::setWatchInterval);
    connect(window.CheckBox67, &QCheckBox::toggled, this, [this](bool on) {
        if (!on)
            setWatchInterval();
    });
    followRules({
        // "リモート接続で通信する。", "確定時のみ8人送信"
        {window.CheckBox48, true, orvo2e->CheckBox114, false},
        // "ﾘﾓｰﾄ時の自動IP読込・ﾒﾝﾊﾞ探索", "定期的なパンチ"
        {window.CheckBox67, true, window.CheckBox41, true},
        // "ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀに表示をエコーバックする", "エコーバックで表示落ちを監視", "表示落ち連絡"
        {window.CheckBox16, true, Frenraku_qa->CheckBox12, false},
        {window.CheckBox16, true, orvo2e->CheckBox100, true},
        {window.CheckBox16, false, orvo2e->CheckBox100, false},
    });

    tell(window.CheckBox94, QStringLiteral("【VPN接続先】192.168.123.*にした"),
         QStringLiteral("【VPN接続先】192.168.100.*に戻した"));
    tell(window.CheckBox95, QStringLiteral("「IPアドレス50個探索」チェックが入った。3～50の範囲を探索する。"),
         QStringLiteral("「IPアドレス50個探索」チェックが外れた。3～20の範囲を探索する。"));
    tell(window.CheckBox47,
         QStringLiteral(
             "■不整通信チェック記録開始\n"
             "メンバーではないパソコンや大きすぎるデータなど、不整な通信を受信した時に記録します。"),
         QStringLiteral("■不整通信チェック記録を外した。"));
    connect(window.CheckBox67, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            AddMessageLog(QStringLiteral(
                "「ﾘﾓｰﾄ時の自動IP読込・ﾒﾝﾊﾞ探索」チェックを入れたので、「定期的なパンチ」チェックも入れた。"));
    });
}

/// "インターネットのみで通信する。"
void InternetRules::switchHomeInput(bool on)
{
    Fip_list->GroupBox5->setVisible(on);
    if (!on)
        return;
    // The members know this PC by the address that it has without the option.
    QCheckBox &option = *Fip_list->CheckBox6;
    const QSignalBlocker quiet(option);
    option.setChecked(false);
    orvo2e->team->membership.leave();
    option.setChecked(true);
}

/// "離脱"
void InternetRules::leaveHome()
{
    orvo2e->team->membership.leave();
    Fip_list->CheckBox6->setChecked(false);
}

void InternetRules::setWatchInterval()
{
    const int seconds = isDisplayMachine() || isHostTwo() ? 30 : 60;
    Fip_list->nextWatch.setInterval(seconds * 1000);
    AddMessageLog(QStringLiteral("「定期的なパンチ」の間隔を%1秒にした。").arg(seconds));
}
