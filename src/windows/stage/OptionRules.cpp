/*
 * Reacts to the check boxes for line breaks, marks, still display and fixed columns by changing
 * the boxes that depend on them, and brings the display up to date where its lines are affected.
 * The rules reach one another indirectly: a box changed through changeOption may emit toggled and
 * so run the next rule, also one of ModeRules. Options that need or exclude each other are often
 * handled from both sides, and a chain ends where a box already has the wanted state.
 */
#include "stage/OptionRules.h"

#include "app/OptionChange.h"
#include "app/Unit1.h"
#include "operators/Sub_input_qa.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/Stage.h"

OptionRules::OptionRules(Stage &stage) : stage(stage)
{
    const auto follow = [this](QCheckBox *option, void (OptionRules::*rule)(bool)) {
        connect(option, &QCheckBox::toggled, this, rule);
    };
    follow(orvo2e->CheckBox8, &OptionRules::setRunsOn);
    follow(orvo2e->CheckBox50, &OptionRules::setMarks);
    follow(orvo2e->CheckBox84, &OptionRules::setStill);
    follow(orvo2e->CheckBox_sub_45, &OptionRules::setFixedColumns);
    follow(orvo2e->CheckBox_sub_37, &OptionRules::setUnwrapped);
    follow(orvo2e->CheckBox_sub_1, &OptionRules::setKinsoku);
    // "入力技能判定パレット" measures typing, which "自動的にEnterし、表示" would falsify.
    for (const QCheckBox *option : {orvo2e->CheckBox23, orvo2e->CheckBox54})
        connect(option, &QCheckBox::toggled, this, [] { changeOption(orvo2e->CheckBox74, false); });
}

/// "空行のみ改行"
void OptionRules::setRunsOn(bool on)
{
    if (on) {
        // Still display excludes breaking at empty lines only; setStill unticks CheckBox8 in
        // return.
        changeOption(orvo2e->CheckBox84, false);
        // A text of 5 lines gets the notice and 20 empty lines; one of 20 lines or more gets
        // nothing.
        if (stage.text().lineCount() < 20) {
            stage.AddLines(QStringList(QStringLiteral("＜空行のみ改行のための行追加しました＞")) +
                           QStringList(20, {}));
            stage.screen.showEnd();
        }
        return;
    }
    // Parallel display, the break after "。" and the marks all depend on this option, so they go
    // with it.
    changeOption(orvo2e->CheckBox9, false, QStringLiteral("「平行表示」のチェックを外しました。"));
    changeOption(orvo2e->CheckBox64, false,
                 QStringLiteral("「。」で自動改行」は、「空行のみ改行」の時に有効です。\n"
                                "「入力２」ページの『「。」で自動改行する』のチェックを外しました。"));
    changeOption(
        orvo2e->CheckBox50, false,
        QStringLiteral("「空行のみ改行」のチェックを外したのに「行末マークの表示」が入っていたのでチェックを"
                       "外しました。"));
}

/// "入力位置を■◆で表示。"
void OptionRules::setMarks(bool on)
{
    if (on) {
        changeOption(orvo2e->CheckBox84, false);
        changeOption(
            orvo2e->CheckBox8, true,
            QStringLiteral("「行末マークの表示」が指定されたので「空行のみ改行」のチェックを入れました。"));
    } else {
        // Parallel display needs the marks, but CheckBox8 may stay ticked without them.
        changeOption(orvo2e->CheckBox9, false, QStringLiteral("「平行表示」のチェックを外しました。"));
    }
}

/// "静止型表示（１入力を画面上に一気に表示します。）"
void OptionRules::setStill(bool on)
{
    if (on) {
        // Through setRunsOn this removes parallel display and CheckBox64 as well.
        changeOption(orvo2e->CheckBox8, false);
        changeOption(orvo2e->CheckBox50, false);
    } else {
        // In still mode takeNumbers leaves the number of lines to each caption; now the number in
        // Edit8 has to count again.
        stage.lineFit.takeNumbers();
    }
}

/// "固定桁数で表示する"
void OptionRules::setFixedColumns(bool on)
{
    if (on) {
        changeOption(orvo2e->CheckBox_qg_21, false,
                     QStringLiteral("「表示5」ページの「DDE通信」のチェックを外しました。"));
        // setUnwrapped unticks fixed columns when this box goes, so it has to be on for them to
        // last.
        changeOption(
            orvo2e->CheckBox_sub_37, true,
            QStringLiteral("「「表示の右端で折り返さない。」のチェックを\nを入れる必要があるので、チェックを"
                           "入れました。"));
        // setRuby adds the codes, CheckBox46 and kinsoku, so fixed columns bring those along too.
        changeOption(orvo2e->CheckBox_qb_34, true,
                     QStringLiteral("「ルビを表示する。」のチェックを入れました。"));
        // Comes after the other boxes, because kinsoku, ticked on the way, takes one character off
        // the count: 25 become 24, which is 48 columns.
        if (orvo2e->CheckBox19->isChecked()) // "桁数自動計算（枠なし画面で計算）"
            stage.lineFit.AutoColumnCount();
        return;
    }
    changeOption(orvo2e->CheckBox46, false);
    changeOption(orvo2e->CheckBox_sub_37, false);
    changeOption(orvo2e->CheckBox_sub_1, false);
    changeOption(orvo2e->CheckBox_qb_34, false,
                 QStringLiteral("「ルビを表示する。」のチェックを外しました。"));
    // Readings in parentheses do not need ruby, so the choice for F5 may stay in that case.
    if (!Fsub_input_qa->CheckBox2->isChecked())        // "読みを( )で囲って表示"
        changeOption(Ftemp_mae_qa->CheckBox29, false); // "F5:選択部をﾙﾋﾞ送信へ"
}

/// "表示の右端で折り返さない。"
void OptionRules::setUnwrapped(bool on)
{
    if (!on) {
        changeOption(orvo2e->CheckBox_sub_45, false);
        changeOption(orvo2e->CheckBox46, false);
        changeOption(orvo2e->CheckBox_sub_1, false);
    }
    // Both ticking and unticking change how lines break, so the end is shown anew.
    stage.screen.showEnd();
}

/// "桁指定時も禁則処理する。"
void OptionRules::setKinsoku(bool on)
{
    if (!on)
        return;
    // Changes no box. LineFit listens to this option as well and refits the display; its column
    // count leaves one character free for the punctuation that may hang over the end of a full
    // line.
    explainOption(QStringLiteral("「「。」「、」等禁則」のチェックは、以下の禁則をします。\n"
                                 "\n"
                                 "-------------------------------------------------\n"
                                 "・行頭禁則\n"
                                 "全角：　「。」「 、」「）」「】」「？」「！」 \n"
                                 "半角：　「.」「,」「)」「?」「!」「]」「}」\n"
                                 "・行末禁則 \n"
                                 "全角：　「（」「【」 \n"
                                 "半角：　「 (」「[」「{」  \n"
                                 "-------------------------------------------------\n"
                                 "\n"
                                 "禁則時も、Ｆ９キーが有効になります。\n"
                                 "＜注意＞ \n"
                                 "１）Undoを使う時は、全てのVarnelでチェックをいれてください。\n"
                                 "２）禁則処理は、全てのVarnelを同じ版にして使ってください。\n"
                                 "\n"
                                 "＜禁則動作の考え方＞  \n"
                                 "１）通常改行の時 \n"
                                 "  入力部の文先頭と文最後尾の文字は、どこに表示されても禁則しない。\n"
                                 "  （意図的に入れているから）\n"
                                 "  改行した時の行末と文頭で禁則処理をする。\n"
                                 "２）空行のみ改行の時  \n"
                                 "  新行（空行を入力後）から表示する時は、文先頭は禁則しない。\n"
                                 "  （文頭に「？」を入れるなど）\n"
                                 "  継続行では、入力部の文先頭と文最後尾も全て禁則をする。\n"
                                 "  １入力中で改行した時の行末と文頭は禁則する。\n"
                                 "\n"
                                 " <例> \n"
                                 " 表示されている前行が、指定桁数になっている時、「。」のみ入力した場合\n"
                                 "      ａ）行継続の場合（空行を未入力）は、前行の行末に指定桁数を超えて\n"
                                 "      「。」を追加する。（禁則する）\n"
                                 "      ｂ）空行を入力し、新行から表示の場合は、行頭に「。」を表示する。\n"
                                 "\n"
                                 " <注意>\n"
                                 "禁則で文字を動かすのは、１ヶ所で１文字です。\n"
                                 "例えば「。。。。。」と入力した時、先頭の「。」のみ禁則で移動し、後は、\n"
                                 "そのまま残ります。"));
}
