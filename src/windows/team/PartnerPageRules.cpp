/*
 * Keeps options of the partner page consistent with each other and explains some of them when they
 * are ticked. CheckBox72 needs CheckBox71, which in turn accepts no invalid address in the three
 * site fields. Changing a checkbox or a field from code emits the same signals as the operator's
 * own change, so one handler can set off another before it returns. The rules rely on this to
 * untick whole chains.
 */
#include "team/PartnerPageRules.h"

#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "options/QuietOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

PartnerPageRules::PartnerPageRules(Team &team) : team(team)
{
    const Torvo2e &window = *orvo2e;
    connect(window.CheckBox86, &QCheckBox::toggled, this, &PartnerPageRules::changeSubnetMask);
    connect(window.CheckBox71, &QCheckBox::toggled, this, &PartnerPageRules::changeRemoteSites);

    // "（同じチャンネルの）他の入力班の全員に送信する。" and "平行表示方式（通訳入力）" exclude each other.
    connect(window.CheckBox73, &QCheckBox::toggled, this, [](bool on) {
        // Works in one direction: ticking this option unticks CheckBox9, while unticking it does
        // not bring CheckBox9 back.
        if (on)
            changeOption(
                orvo2e->CheckBox9, false,
                QStringLiteral("「表示１」ページの「平行表示方式（通訳入力）」のチェックを外しました。"));
    });
    connect(window.CheckBox33, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            AddMessageLog(QStringLiteral(
                "「（同じチャンネルの）他の入力班の全員に送信する。」のチェックを\n"
                "入れた時に自分の入力が自分の表示部に表示されないパソコンがあります。\n"
                "そのような場合に、このチェックを入れると自分の入力を表示するようになります。\n\n"
                "＜注意＞\n"
                "正常に表示されるパソコンで、このチェックを入れると自分の入力が２重に表示され\n"
                "るようになるのでチェックを入れないでください。\n\n"
                "正常に表示されるパソコンでチェックを入れた場合、Undo（Ｆ９キー）しても１つしか\n"
                "入力部に戻りません。「ＬＡＮに入力を流す」のチェックを外すと不具合のあるパソコン\n"
                "と同じ表示となります。"));
    });
    connect(window.CheckBox72, &QCheckBox::toggled, this, [](bool on) {
        if (!on)
            return;
        explainOption(
            QStringLiteral("チェックを入れると下の枠のＩＰアドレスそのものを探しに行きます。\n\n"
                           "チェックを外した場合は、ネットワークアドレスとしてブロードキャストで\n"
                           "ネットワーク全体を探します。\n\n"
                           "左の「下のネットワークアドレスも探す」のチェックを入れる必要があります。\n"
                           "入っていない時は、自動的にチェックが入ります。"));
        // If CheckBox71 was off, this runs changeRemoteSites at once. An invalid site address
        // found there unticks CheckBox71 again, and CheckBox72 with it.
        orvo2e->CheckBox71->setChecked(true);
    });
    // An edited address has not been checked yet, so the search is switched off until CheckBox71
    // is ticked again, which checks all three fields.
    for (const QLineEdit *site : {window.Edit98, window.Edit99, window.Edit100})
        connect(site, &QLineEdit::textChanged, this, [] { orvo2e->CheckBox71->setChecked(false); });
}

/// "クラス標準のサブネットマスクではない時"
void PartnerPageRules::changeSubnetMask(bool odd)
{
    const QString own = ownIpAddress();
    // Ticking only explains the option. Unticking reopens the search service on the own address,
    // but the conditions are tested from left to right: an invalid own address prevents the
    // attempt, and the notice appears only when reopening fails.
    if (odd) {
        explainOption(QStringLiteral(
            "「クラス標準のサブネットマスクではない時("
            "ＣＩＤＲ、可変長サブネットマスク）」のチェックを入れました。\n"
            "サブネットマスクが可変長などの場合にチェックを入れるとメンバーを探すことができるようになります。"
            "\n"
            "従来のVarnelは、クラスAのIPアドレスの時は「255.0.0.0」クラスBは「255.255.0.0」、クラスCは「255."
            "255.255.0」のサブネットマスクを前提にﾌﾞﾛｰﾄﾞｷｬｽﾄｱﾄﾞﾚｽを組み立ててメンバーを探していました。\n"
            "チェックを入れると、次のようなクラスではないサブネットマスクでもメンバーを探すことができます。\n"
            "「10.31.1.100」の時「255.255.255.0」。\n"
            "「192.168.1.100」の時「255.255.252.0」。\n"
            "Vistaパソコンは、サブネットに合わないブロードキャストは捨ててしまうため、Vistaでメンバーを探せな"
            "い場合にチェックを入れてみてください。\n"));
    } else if (optionsSpeak() && isIpAddress(own) && !team.transport.reopen(Service::BroadcastSearch, own)) {
        AddMessageLog(sendFailureNotice(QStringLiteral("Bindings3x")));
    }
}

/// "下のﾈｯﾄﾜｰｸｱﾄﾞﾚｽを探す"
void PartnerPageRules::changeRemoteSites(bool search)
{
    if (!search) {
        // Searching for the exact addresses has no meaning without the search for remote sites.
        orvo2e->CheckBox72->setChecked(false);
        return;
    }
    const std::pair<QLineEdit *, QString> sites[] = {
        {orvo2e->Edit98, QStringLiteral("１")},
        {orvo2e->Edit99, QStringLiteral("２")},
        {orvo2e->Edit100, QStringLiteral("３")},
    };
    for (const auto &[site, number] : sites) {
        // The first invalid field ends the check. If the second is wrong, the message names "２",
        // that field is emptied, and the third is not looked at.
        if (CheckIpAddress(site->text()) == IpCheck::Invalid) {
            AddMessageLog(number + QStringLiteral("番目のＩＰアドレスが間違っています。\n"
                                                  "アドレスは、半角で「192.168.100.123」の様に入力します。"));
            site->clear(); // which unticks the option
            return;
        }
    }
    // Reached only when none of the three fields was found invalid, so the explanation does not
    // follow an error message.
    explainOption(
        QStringLiteral("チェックを入れるとＶＰＮルーターなどを使って遠隔地から入力ができます。\n\n"
                       "下の枠に遠隔地のＩＰアドレスの一つを入力すると「メンバーを探す」ボタンを\n"
                       "押した時にそのネットワークにいるＶａｒｎｅｌを探しに行きます。\n"
                       "「パートナー」ページのメンバー一覧に表示されれば、入力やモニターなど全てが、\n"
                       "同じネットワークに接続しているメンバーと同様に動作します。\n\n"
                       "グローバルアドレスを持っているパソコン同士なら、ＶＰＮルーターを使う必要\n"
                       "はありません。インターネットに接続して、下の枠にＩＰアドレスを入力すれば\n"
                       "探すことができます。\n\n"
                       "＜注意＞\n"
                       "インターネットとブロードバンドルーターを使って接続したり、ダイアルアップ\n"
                       "で接続している場合は、「 インターネット」ウィンドを使ってください。"));
}
