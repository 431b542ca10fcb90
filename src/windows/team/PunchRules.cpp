#include "team/PunchRules.h"

#include "controls/Messages.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// Whoever has the internet window open knows what it offers.
void explainToBeginners(const QString &text)
{
    if (optionsSpeak() && !Fip_list->isVisible())
        showMessage(text);
}

/// "個別探索"
void explainHostByHost(bool on)
{
    if (on && optionsSpeak())
        showMessage(QStringLiteral(
            "「個別探索」チェックと「全パンチ」ボタンは「メンバーを探せない」「通信できない」という不具合に有効です。\n"
            "\n"
            "「個別探索」チェックを入れ「メンバーを探す」ボタンを押します。次に「全パンチ」ボタンを押してください。 \n"
            " 正常な人も含めて入力班の全員がこの操作を2回くらいしてください。\n"
            "\n"
            "「メンバーを探せない」などの不具合はファイアウォールが原因の場合がほとんどです。\n"
            "Varnelの通信が許可されているか確認してください。\n"
            "ファイアウォールを一時的に止めてしまう事も原因究明に有効です。\n"
            "「ネットワークの場所」が「パブリック」になっているとVarnelの通信はブロツクされます。\n"
            "Windows10では、WiFiの「ネットワークの場所」は「パブリック」になるので設定変更が必要です。\n"
            "\n"
            "「個別探索」チェックと「全パンチ」はファイアウォールがブロックしていても強引に通信しようとします。\n"
            "\n"
            "チェックを入れると「メンバーを探す」ボタンでIPアドレスの4桁目を2～250までの範囲を順番に探して行きます。\n"
            "このため時間が10秒程度かかります。\n"
            "\n"
            "自分のパソコンのファイアウォールが通信をブロックしている場合\n"
            "「メンバーを探す」ボタンを押した時に期待できる動作は「他の人のパソコンのメンバー一覧に自分が出る」ことです。\n"
            "自分のメンバー一覧に他の人を表示させるためには、「他の人に押してもらう」必要があります。\n"
            "このため、両方でボタンを押す必要があるため、入力班の全員で2度くらい押してみるのが早道です。\n"
            "\n"
            "効果がある場合でも、恒久的には、ファイアウォールの設定を変更してください。"));
}

} // namespace

PunchRules::PunchRules(Team &team) : team(team)
{
    connect(orvo2e->Button50, &QPushButton::clicked, this, &PunchRules::punch);
    connect(orvo2e->Button63, &QPushButton::clicked, this, &PunchRules::punchEverything);
    connect(orvo2e->CheckBox118, &QCheckBox::toggled, this, &PunchRules::switchAutomaticPunch);
    connect(orvo2e->CheckBox119, &QCheckBox::toggled, this, &PunchRules::switchDropPrevention);
    connect(orvo2e->CheckBox99, &QCheckBox::toggled, orvo2e->CheckBox119, &QCheckBox::setChecked);
    connect(orvo2e->CheckBox117, &QCheckBox::toggled, this, explainHostByHost);
}

/// "ﾊﾟﾝﾁ"
void PunchRules::punch()
{
    team.punches.PunchAllMembers();
    AddMessageLog(QStringLiteral("◆パートナーページの「パンチ」ボタンを押した。"));
}

/// "全ﾊﾟﾝﾁ"
void PunchRules::punchEverything()
{
    AddMessageLog(QStringLiteral("◆パートナーページの全「パンチ」ボタンを押した。"));
    const QString usual = QStringLiteral("メンバーを探す");
    QPushButton &search = *orvo2e->Button47;
    if (search.text() != usual) {
        showMessage(QStringLiteral("「メンバーを探す」ボタンを押している時は、「全パンチ」はできません。"));
        return;
    }
    search.setText(QStringLiteral("全パンチ中！"));
    showMessage(QStringLiteral(
        "「全パンチ」ボタンは「通信できない」不具合に有効です。\n"
        " 「班のメンバー一覧」に出ているIPアドレスにパンチするので、メンバー一覧に表示されている必要があります。\n"
        "\n"
        "「通信できない」不具合はファイアウォールが、他のVarnelからの通信(外からの通信)をブロックしてしまう場合がほとんどです。\n"
        "ファイアウォールは、外からの通信はブロックしても、その相手に自分から通信すると「しばらくは」外からの通信を許可します。\n"
        "この性質を利用して、入力班の全員に自分から通信を行って、外からの通信を「一時的に」許可させるのが「全パンチ」ボタンです。\n"
        "\n"
        "このボタンで通信できても、しばらくすると、また通信できなくなる場合があります。\n"
        "その場合は、もう一度「全パンチ」を押すか、「自動パンチ」チェックを入れてください。\n"
        "「全パンチ」を押す必要があるのはブロックしているパソコンで、現象が出ているパソコンとは限らないので無いので注意が必要です。\n"
        "恒久的には、ファイアウォールの設定を変更してください。"));
    QCheckBox &all = *Fip_list->CheckBox45; // "全パンチ"
    const bool wasOn = all.isChecked();
    all.setChecked(true);
    team.punches.PunchAllMembers();
    all.setChecked(wasOn);
    search.setText(usual);
}

/// "自動ﾊﾟﾝﾁ"
void PunchRules::switchAutomaticPunch(bool on)
{
    if (on)
        Fip_list->CheckBox45->setChecked(true); // "全パンチ"
    Fip_list->CheckBox41->setChecked(on);       // "定期的なパンチ"
    if (on)
        explainToBeginners(QStringLiteral(
            "「自動パンチ」チェックは「通信できない」不具合に有効です。\n"
            "「班のメンバー一覧」に出ているIPアドレスに60秒おきに「全パンチ」します。\n"
            "\n"
            "「全パンチ」ボタンで「通信できない」不具合が解消する場合にチェックを入れます。\n"
            "「全パンチ」で一時的に通信できても、しばらくするとまた通信できなくなる場合に有効です。\n"
            "\n"
            "「8人モニター」に通信できたメンバーは空色、できないメンバーは赤色表示します。\n"
            "\n"
            "「定期パンチ」チェックを入れる必要があるのは通信をブロックしているパソコンで、\n"
            "　現象が出ているパソコンとは限らないので無いので注意が必要です。\n"
            "\n"
            "効果がある場合でも、恒久的には、ファイアウォールの設定を変更してください。"));
}

/// One option in two places. Here on the page "ﾊﾟｰﾄﾅ" it explains itself.
void PunchRules::switchDropPrevention(bool on)
{
    if (on && !preventsDrops())
        explainToBeginners(QStringLiteral(
            "「表示落ち防止」チェックはWiFiなどで通信が不安定な時に有効です。\n"
            " 入力文を2回送信します。チェックが入っていれば2回受信しても1回しか表示しません。\n"
            " このため使う場合は、入力班の全員がチェックを入れる必要があります。\n"
            "\n"
            "このチェックは設定保存されます。"));
    orvo2e->CheckBox99->setChecked(on);
}
