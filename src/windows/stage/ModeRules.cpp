/*
 * Keeps display options that exclude or need one another in agreement. followDisplayModes ties
 * each check box to a rule, and most rules change other boxes through changeOption. Where such a
 * change makes a box emit toggled, its own rule runs too, here or in OptionRules. QCheckBox emits
 * toggled only when its state changes, so a chain stops at boxes that already stand right. Some
 * conflicts are won by the option ticked last, others by a fixed one.
 */
#include "stage/ModeRules.h"

#include "app/OptionChange.h"
#include "app/Unit1.h"
#include "operators/Sub_input_qa.h"
#include "stage/Stage.h"

namespace {

const QString codesLeft = QStringLiteral("「半角文字で表示を指定」のチェックをはずしました。 ");

/// "縦書き表示・横スクロール"
void setVertical(bool on)
{
    // The refit runs for unticking as well, because LineFit measures the width for vertical
    // writing and the height otherwise.
    orvo2e->stage->lineFit.AutoFitDisplay();
    orvo2e->stage->screen.showEnd();
    if (!on)
        return;
    changeOption(orvo2e->CheckBox_qb_29, false,
                 QStringLiteral("「ラップラウンド」と同時に指定できません。 "));
    // Through setCodes this also unticks the options that need the codes, ruby and fixed columns
    // among them.
    changeOption(orvo2e->CheckBox_qb_32, false,
                 QStringLiteral("「半角文字で表示を指定」と縦書きは同時に指定できません。\n\n") + codesLeft);
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
}

/// "ラップアラウンド"
void setWrapAround(bool on)
{
    if (!on)
        return;
    // Here the new choice gives way: the box unticks itself and the other options stay untouched.
    // Ticking vertical or parallel display later, in contrast, removes wrap-around.
    if (orvo2e->CheckBox_qb_13->isChecked() || orvo2e->CheckBox9->isChecked()) {
        changeOption(
            orvo2e->CheckBox_qb_29, false,
            QStringLiteral("「縦書き」または「平行表示」を指定している時は「ラップアラウンド」は指定で"
                           "きません。 "));
        return;
    }
    changeOption(
        orvo2e->CheckBox_qb_32, false,
        QStringLiteral("「半角文字で表示を指定」と「ラップアラウンド」は同時に指定できません。\n\n") +
            codesLeft);
    // setGlitch does the same the other way round, so whichever of the two is ticked last stays.
    changeOption(orvo2e->CheckBox87, false,
                 QStringLiteral("「ラップアラウンド」と「グリッチ」は同時に指定できません。\n\n"
                                "「グリッチ」のチェックをはずしました。 "));
}

/// "グリッチ"
void setGlitch(bool on)
{
    if (!on)
        return;
    explainOption(QStringLiteral(
        "「グリッチ」は、表示部の下まで行が達すると表示の半分の行を一気に進めます。\n"
        "「グリッチ(glitch)」という呼び名は30年前のアメリカのスラングで、まるで故障したように表示が「ガクッ」"
        "と動くことから、こう呼ばれていました。\n"
        "スクロールの「常に最新の行は最下段にある」、かつ、ラップアラウンドのように「表示が止まっているので読"
        "み易い」という両方のメリットを狙った表示方法です。 "));
    changeOption(orvo2e->CheckBox_qb_29, false,
                 QStringLiteral("「ラップアラウンド」と「グリッチ」は同時に指定できません。\n\n"
                                "「ラップアラウンド」のチェックをはずしました。 "));
}

/// "文字色・行内画を表示する。"
void setCodes(bool on)
{
    if (!on) {
        // Ruby, unwrapped lines, fixed columns and CheckBox46 do not stand without the codes.
        for (QCheckBox *option :
             {orvo2e->CheckBox_qb_34, orvo2e->CheckBox_sub_37, orvo2e->CheckBox_sub_45, orvo2e->CheckBox46})
            changeOption(option, false);
        return;
    }
    for (QCheckBox *option : {orvo2e->CheckBox_qb_13, orvo2e->CheckBox_qb_29})
        changeOption(option, false,
                     QStringLiteral("「縦書き」または「ラップアランド」の時は指定できません。"));
    changeOption(orvo2e->CheckBox40, false,
                 QStringLiteral("「訂正」ページのUndoの「再描画する」のチェックを外しました。 "));
}

/// "再描画する", after an undo
void setRedrawAfterUndo(bool on)
{
    // The codes win in either order: setCodes removes this option, and this rule takes back its
    // own tick while they are on.
    if (on && orvo2e->CheckBox_qb_32->isChecked())
        changeOption(
            orvo2e->CheckBox40, false,
            QStringLiteral("「表示１」ページの「ルビ・文字色・行内画を表示する。」の「文字色・行内画を"
                           "表示する。」の時は指定できません。 "));
}

/// "ルビを表示する。"
void setRuby(bool on)
{
    orvo2e->stage->lineFit.AutoFitDisplay();
    if (on) {
        // Through setCodes this takes away vertical writing and wrap-around.
        changeOption(orvo2e->CheckBox_qb_32, true,
                     QStringLiteral("「文字色・行内画を表示する。」のチェックを入れます。"));
        // CheckBox_sub_45 leads to setFixedColumns, which wants CheckBox_sub_37 and ruby ticked.
        // Both are by then, so the circle ends.
        for (QCheckBox *option :
             {orvo2e->CheckBox_sub_37, orvo2e->CheckBox_sub_45, orvo2e->CheckBox_sub_1, orvo2e->CheckBox46})
            changeOption(option, true);
        changeOption(Fsub_input_qa->CheckBox2, false); // "読みを( )で囲って表示"
        return;
    }
    // When this box goes, setFixedColumns clears CheckBox_sub_37 and CheckBox_sub_1 as well. The
    // codes in CheckBox_qb_32 stay on.
    changeOption(orvo2e->CheckBox_sub_45, false);
    changeOption(orvo2e->CheckBox46, false);
    changeOption(orvo2e->CheckBox83, false, QStringLiteral("「入力過程表示」のチェックを外しました。"));
}

/// "平行表示方式（通訳入力）"
void setParallel(bool on)
{
    if (!on) {
        changeOption(orvo2e->CheckBox83, false, QStringLiteral("「入力過程表示」のチェックを外しました。"));
        return;
    }
    changeOption(orvo2e->CheckBox_qb_29, false,
                 QStringLiteral("「ラップラウンド」は「平行表示」と同時に指定できません。 "));
    // Comes before CheckBox50, whose rule setMarks would otherwise tick this box with a message of
    // its own. Parallel display needs both: in OptionRules, unticking either one ends it.
    changeOption(orvo2e->CheckBox8, true, QStringLiteral("「空行のみ改行」のチェックを入れました。"));
    changeOption(orvo2e->CheckBox50, true,
                 QStringLiteral("「入力位置を■◆で表示。」のチェックを入れました。"));
    changeOption(
        orvo2e->CheckBox35, false,
        QStringLiteral("「改行のＵｎｄｏ（Ｆ９）の方法」の「入力部内で改行する。」のチェックを外しまし"
                       "た。"));
    changeOption(
        orvo2e->CheckBox73, false,
        QStringLiteral("「パートナー」ページの「（同じチャンネルの）他の入力班の全員に送信する。」のチ"
                       "ェックを外しました。"));
    // This option and the next one end parallel display when they are ticked, so the last choice
    // wins here too.
    changeOption(orvo2e->CheckBox79, false,
                 QStringLiteral("「保存」ページの「定期的に消去する。」のチェックを外しました。"));
    changeOption(orvo2e->CheckBox60, false,
                 QStringLiteral("「訂正」ページの「送ボタン修正を使う」のチェックを外しました。"));
    changeOption(
        orvo2e->CheckBox21, false,
        QStringLiteral("「確認修正パレット」の「入力をパレットに送信する」のチェックを外しました。"));
}

/// "入力過程表示"
void setProgress(bool on)
{
    if (!on)
        return;
    changeOption(orvo2e->CheckBox47, false,
                 QStringLiteral("「Ｄｅｌキー/Clsキーにする。」のチェックを外しました。 "));
    // This box and ruby bring their own needs along: setParallel ticks CheckBox8 and CheckBox50,
    // setRuby the codes and fixed columns. Unticking either of the two later removes the progress
    // display again.
    changeOption(orvo2e->CheckBox9, true, QStringLiteral("「平行表示」のチェックを入れました。 "));
    changeOption(orvo2e->CheckBox_qb_34, true, QStringLiteral("「ルビ表示」のチェックを入れました。 "));
    changeOption(orvo2e->CheckBox64, false,
                 QStringLiteral("「訂正」ページの「。で自動改行する」のチェックを外しました。 "));
    // Comes last, when the boxes have already been changed to what the text presupposes.
    explainOption(QStringLiteral(
        " \n"
        "「入力過程表示」のチェックが入りました。\n"
        "チェックを入れると、入力班全員(９人まで)の入力部の入力過程を表示部に表示します。\n"
        "この機能は、「平行表示」の「固定桁数で表示する」（ルビ表示）で動作します。\n"
        "\n"
        "＜表示に関しての注意＞\n"
        "表示部での表示が3行を超える文字数になると「入力過程表示」の更新を停止(直前の表示が残る)します。\n"
        "メインウィンドの「入力部」、サブ入力Wの上の「入力部」、下の「入力部」を「Tabキー」「Ctrl+d」「Ctrl+"
        "i」"
        "などで移動すると、それまで表示していた入力部の入力過程を消去し、フォーカスが移った入力部の入力過程を"
        "表"
        "示します。\n"
        "入力部内で改行した時は、「入力過程表示」では「■」で表示し、表示に流した時に改行して表示します。\n"
        "\n"
        "＜訂正に関しての注意＞\n"
        "「入力過程表示」は「平行表示」が前提なので、Undo(F9),Del&Clr(F11)"
        "は、使えません。訂正は、「訂正送信W」を"
        "使ってください。\n"
        "訂正の対象は、確定している文のみで、入力過程表示の文は対象としません。\n"
        "訂正送信を受信すると、入力過程表示を一度消して、確定した文のみの表示に戻してから訂正します。\n"
        "入力過程表示は、次のキーストロークで表示されます。\n"
        "このため、入力部に多量の文を溜めている場合は、訂正送信した瞬間に文が一気に消え、次のキーストロークで"
        "一"
        "気に表示されるため、表示が大きく変化することに注意してください。\n"
        "平行表示の固定桁数指定の場合は、Enterして上に上げてしまった文の文末が桁末まであった場合、訂正送信Wで"
        "桁"
        "が増える訂正を行うと、次の行に続いていると判断して、連結して表示し直します。\n"
        "平行表示では、訂正送信Wの「訂正文字の位置」で「全部」を指定することはできません。「全部」が指定され"
        "た訂"
        "正送信を受信した場合は、無視します。\n"
        "\n"
        "＜入力に関しての注意＞\n"
        "平行表示の時は、「◆」で放置せず、最後はEnterして「■」にしてください。\n"
        "Varnelは、はるか上に消えていった文の入力点をずっと覚えています。\n"
        "入力班から外れる時や、Varnelを終了する前には、必ずEnterして「■」にしてください。\n"
        "\n"
        "＜表示機の注意＞\n"
        "「入力過程表示」機能が有効でないVarnelと混在して使うことができます。\n"
        "ただし、訂正は必ず「訂正送信W」のみを使ってください。\n"
        "この機能は、パソコンの負荷が高いため、入力機の古いパソコンでは使わないことをお勧めします。\n"
        "表示機は、できるだけ新しい高性能なパソコンを使用してください。\n"));
}

void endParallel()
{
    // Through setParallel this takes the progress display away as well.
    changeOption(orvo2e->CheckBox9, false,
                 QStringLiteral("「表示1」ページの「平行表示」のチェックを外しました。"));
}

/// "「送」ボタン修正を使う"
void setSendButton(bool on)
{
    if (!on)
        return;
    changeOption(orvo2e->CheckBox66, false); // "表示・送受信する。": the other way to correct
    endParallel();
}

/// "定期的に消去(上チェックで分割保存も)する。"
void setPeriodicClearing(bool on)
{
    if (on)
        endParallel();
}

/// "受信を知らせる"
void setAlert(bool on)
{
    if (on)
        explainOption(QStringLiteral(
            "文を受信した時、Varnelが他のウィンドの後ろにあると、タスクバーのVarnelのボタンが点滅します。\n"
            "パソコンによっては、点滅せずにVarnelが前に出ます。"));
}

} // namespace

void followDisplayModes()
{
    const std::pair<QCheckBox *, void (*)(bool)> rules[] = {
        {orvo2e->CheckBox_qb_13, setVertical},    {orvo2e->CheckBox_qb_29, setWrapAround},
        {orvo2e->CheckBox87, setGlitch},          {orvo2e->CheckBox_qb_32, setCodes},
        {orvo2e->CheckBox40, setRedrawAfterUndo}, {orvo2e->CheckBox_qb_34, setRuby},
        {orvo2e->CheckBox9, setParallel},         {orvo2e->CheckBox83, setProgress},
        {orvo2e->CheckBox60, setSendButton},      {orvo2e->CheckBox79, setPeriodicClearing},
        {orvo2e->CheckBox69, setAlert},
    };
    // Each call connects anew, so a second one would make the rules run twice. A box that is
    // already ticked does not run its rule until it changes. The rules reach the stage and
    // Fsub_input_qa, which have to exist by then.
    for (const auto &[option, rule] : rules)
        QObject::connect(option, &QCheckBox::toggled, orvo2e, rule);
}
