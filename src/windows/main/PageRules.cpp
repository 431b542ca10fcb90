#include "main/PageRules.h"

#include "correction/Kakunin.h"
#include "correction/PaletteOptions.h"
#include "input/InputOptions.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "main/UserLevel.h"
#include "operators/Oshirase_qa.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "options/QuietOptions.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "team/TeamOptions.h"

#include <QScreen>

namespace {

void changeOptions()
{
    const Torvo2e &w = *orvo2e;
    followRules({
        // "  お知らせ（テロップ)を受信しない。", "テロップを受信しない": one choice
        {w.CheckBox16, true, Foshirase_qa->CheckBox12, true},
        {w.CheckBox16, false, Foshirase_qa->CheckBox12, false},

        // "入力をパレットに送信する"
        {w.CheckBox21, true, w.CheckBox73, false},
        {w.CheckBox21, true, w.CheckBox11, true},
        {w.CheckBox21, true, w.CheckBox30, false},
        {w.CheckBox21, true, w.CheckBox31, false},
        {w.CheckBox21, true, w.CheckBox9, false,
         QStringLiteral("「表示1」ページの「平行表示」のチェックを外しました。")},
        // "ﾊﾟﾚｯﾄ連動", "連動時の主修正者"
        {w.CheckBox30, false, w.CheckBox31, false},
        // "パレット受信文を前ﾛｰﾙ1へ転送", "ﾛｰﾙ1確認修正"
        {w.CheckBox120, true, Ftemp_mae_qa->CheckBox30, true},
        {w.CheckBox120, false, Ftemp_mae_qa->CheckBox30, false},
        // "パレット受信文を直接表示する", "入力部カーソル位置に挿入"
        {w.CheckBox122, true, w.CheckBox123, false},
        {w.CheckBox123, true, w.CheckBox122, false},

        // "ルビを送受信する。"
        {w.CheckBox46, true, w.CheckBox_qb_34, true},
        // "表示・送受信する。"
        {w.CheckBox66, true, w.CheckBox60, false},
        {w.CheckBox66, true, w.CheckBox_qb_32, true},
    });
}

/// "入力をパレットに送信する": who sends to palettes has none.
void hidePalette(bool sends)
{
    if (sends)
        Fkakunin->hide();
    orvo2e->Button23->setVisible(!sends);
    for (QCheckBox *link : {orvo2e->CheckBox30, orvo2e->CheckBox31}) // "ﾊﾟﾚｯﾄ連動", "連動時の主修正者"
        link->setVisible(!sends && chosenUserLevel() == UserLevel::Expert);
}

/// "ﾊﾟﾚｯﾄ連動"
void explainPaletteLink(bool on)
{
    if (on)
        explainOption(
            QStringLiteral("連動するパソコンのうち１台だけ「連動時の主修正者」のチェックを入れてください。\n"
                           "１台もないと、パレットに送られた文はどこにも届きません。"));
}

/// "連動時の主修正者" needs "ﾊﾟﾚｯﾄ連動".
void refuseMainCorrector(bool on)
{
    if (!on || linksPalettes())
        return;
    AddMessageLog(QStringLiteral("「パレット連動」のチェックが入っていません。"));
    orvo2e->CheckBox31->setChecked(false);
}

/// "モニター部の上に表示" needs the monitor line.
void refuseTeamLine(bool on)
{
    if (!on || typesInPair())
        return;
    orvo2e->CheckBox112->setChecked(false);
    AddMessageLog(QStringLiteral("「チーム支援」の「モニター部の上に表示」は2人入力時のみ使用できます。"));
}

/// "表示・送受信する。"
void explainCorrections(bool on)
{
    if (!on)
        return;
    // "ロール3に表示を残す(F6訂正送信)" without "F5:選択部をﾙﾋﾞ送信へ"
    if (keepsCaptionsInRoll3() && !f5ChoosesForRuby())
        explainOption(QStringLiteral("「ロール3に表示を残す」チェックが入っていて\n"
                                     "「ルビ表示」のチェックが入っていなかったので、「固定桁数」チェックを\n"
                                     "入れるのを抑制しました。"));
    if (refusesTickers())
        explainOption(QStringLiteral("訂正のテロップを表示するためには \n"
                                     "「お知らせ」ウィンドの「テロップを受信しない」のチェックを\n"
                                     "外す必要があります。"));
}

/// "表示落ち連絡" needs the echo of the display.
void setEcho(bool on)
{
    if (!optionsSpeak())
        return;
    Fip_list->CheckBox16->setChecked(on);
    AddMessageLog(
        on ? QStringLiteral(
                 "「表示落ち防止」チェックが入ったので「テンプレート前ロールモニタに表示をエコーバックする」チェックを入れた。")
           : QStringLiteral(
                 "「表示落ち防止」チェックが外れたので「テンプレート前ロールモニタに表示をエコーバックする」チェックを外した。"));
}

} // namespace

void followPageRules()
{
    const auto follow = [](const QCheckBox *option, auto react) {
        QObject::connect(option, &QCheckBox::toggled, orvo2e, react);
    };
    follow(orvo2e->CheckBox21, hidePalette);
    follow(orvo2e->CheckBox30, explainPaletteLink);
    follow(orvo2e->CheckBox31, refuseMainCorrector);
    follow(orvo2e->CheckBox112, refuseTeamLine);
    follow(orvo2e->CheckBox66, explainCorrections);
    follow(orvo2e->CheckBox100, setEcho);
    follow(orvo2e->CheckBox120, [](bool on) {
        if (on)
            Ftemp_mae_qa->show();
    });
    changeOptions();
    // The arrows offer the colour codes for the speaker's name: none, then `0 to `8.
    orvo2e->UpDown8->setBuddy(nullptr);
    QObject::connect(orvo2e->UpDown8, &UpDown::positionChanged, orvo2e, [](int position) {
        orvo2e->Edit25->setText(position == 0 ? QString() : u'`' + QString::number(position - 1));
    });
    // The colour code in front of the speaker's name is seen as a colour.
    QObject::connect(orvo2e->Edit25, &QLineEdit::textChanged, orvo2e, [](const QString &code) {
        if (!code.isEmpty())
            orvo2e->CheckBox_qb_32->setChecked(true); // "文字色・行内画を表示する。"
    });
    // "ウィンドの大きさ"
    const auto resize = [] {
        const QSize room = orvo2e->screen()->virtualSize();
        orvo2e->resize(std::clamp(orvo2e->Edit18->text().toInt(), 1, room.width()),
                       std::clamp(orvo2e->Edit19->text().toInt(), 1, room.height()));
    };
    for (const QLineEdit *box : {orvo2e->Edit18, orvo2e->Edit19})
        QObject::connect(box, &QLineEdit::returnPressed, orvo2e, resize);
}
