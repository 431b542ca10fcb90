/*
 * Decides which members get only finished text in their member monitor. Ticking CheckBox114 marks
 * the slots of members with "表示" in their name in monitorLines.SkipMonitorSend, and unticking it
 * clears all marks. The names are read only at the tick, so a later change in the member list has
 * no effect until the box is ticked again.
 */
#include "team/FinishedTextRules.h"

#include "controls/Messages.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

FinishedTextRules::FinishedTextRules(Team &team) : team(team)
{
    connect(orvo2e->CheckBox114, &QCheckBox::toggled, this, &FinishedTextRules::change);
}

void FinishedTextRules::change(bool on)
{
    if (!on) {
        team.monitorLines.SkipMonitorSend = {};
        return;
    }
    if (usesRemoteConnection()) {
        // This emits toggled again, so change(false) runs within this call and clears the marks
        // before the message is logged.
        orvo2e->CheckBox114->setChecked(false);
        AddMessageLog(QStringLiteral("この機能は、C方式の遠隔の時は使えません。"));
        return;
    }
    AddMessageLog(QStringLiteral(
        "「確定時のみ8人送信」のチェックを入れた。\n"
        "パソコンの「名前」に「表示」を含むメンバーの8人モニターには確定時のみ送信します。\n"
        "【使い方】\n"
        "まず、表示機の「パートナー」ページの「自分のパソコン」枠の「名前」を「表示1」などと変更します。\n"
        "「確定時のみ8人送信」のチェックを入れます。\n"
        "表示機に8人モニターを出して入力経過を表示する時、変換途中が表示されなくなります。\n"
        "【注意①】\n"
        "チェックを入れた時だけ「名前」を調べます。\n"
        "チェックを入れた後にメンバーになったメンバーは、動作しません。\n"
        "チェックを入れなおしてください。\n"
        "【注意②】\n"
        "対象は、8人モニターのみです。モニター部の表示は変化しません。\n"
        "パートナーのモニター部は、表示機でも未確定も表示します。\n"
        "【注意③】\n"
        "入力部のみで、サブ入力ウィンドでは動作しません。\n"
        "サブ入力ウィンドの下段は、このチェックに関係なく、モニター部、8人モニターとも未確定は表示しません。"
        "\n"));
    orvo2e->PageControl1->setCurrentWidget(orvo2e->partner);
    showMessage(QStringLiteral("このチェックを入れる前に、表示機が「パートナー」ページの\n"
                               "「班のメンバー一覧」に入っている必要があるので確認してください。\n\n"
                               "「メッセージ」ウィンドにより詳しい説明を表示しました。"));
    markDisplays();
}

void FinishedTextRules::markDisplays()
{
    const MemberTable table = members();
    // Slots run from 1 to size inclusive.
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        // Part of the name is enough: "表示1" and "表示2" both match.
        if (!table[slot].name.contains(QStringLiteral("表示")))
            continue;
        team.monitorLines.SkipMonitorSend.at(slot) = true;
        AddMessageLog(QStringLiteral("「%1」の8人モニターは確定時のみ表示。").arg(table[slot].name));
    }
}
