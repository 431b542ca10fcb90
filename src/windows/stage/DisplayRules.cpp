/*
 * Ties the option boxes of the main window together, so that toggling one changes others, explains
 * itself or refits the display. followDisplayRules makes the connections, and from then on the
 * code runs when a box is toggled. Qt calls the slots of a signal in the order in which they were
 * connected, so the order of the calls there is part of the behaviour. In the table of
 * changeOptions the newest choice wins and the other boxes give way; the two refuse functions do
 * the opposite and take back the box that was just ticked.
 */
#include "stage/DisplayRules.h"

#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "options/OptionRules.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

namespace {

const QString glitchExplained = QStringLiteral(
    "「グリッチ」は、表示部の下まで行が達すると表示の半分の行を一気に進めます。\n"
    "「グリッチ(glitch)」という呼び名は30年前のアメリカのスラングで、まるで故障したように表示が「ガクッ」と動くことから、こう呼ばれていました。\n"
    "スクロールの「常に最新の行は最下段にある」、かつ、ラップアラウンドのように「表示が止まっているので読み易い」という両方のメリットを狙った表示方法です。 ");

// CheckBox69, which shows this text, is the one explained option that has no part in the table of
// changeOptions.
const QString alertExplained = QStringLiteral(
    "文を受信した時、Varnelが他のウィンドの後ろにあると、タスクバーのVarnelのボタンが点滅します。\n"
    "パソコンによっては、点滅せずにVarnelが前に出ます。");

// The text says that this display works in parallel and with readings. The rows for CheckBox83 in
// changeOptions bring that about by ticking CheckBox9 and CheckBox_qb_34, so text and rows have to
// be changed together.
const QString progressExplained = QStringLiteral(
    " \n"
    "「入力過程表示」のチェックが入りました。\n"
    "チェックを入れると、入力班全員(９人まで)の入力部の入力過程を表示部に表示します。\n"
    "この機能は、「平行表示」の「固定桁数で表示する」（ルビ表示）で動作します。\n"
    "\n"
    "＜表示に関しての注意＞\n"
    "表示部での表示が3行を超える文字数になると「入力過程表示」の更新を停止(直前の表示が残る)します。\n"
    "メインウィンドの「入力部」、サブ入力Wの上の「入力部」、下の「入力部」を「Tabキー」「Ctrl+d」「Ctrl+i」などで移動すると、それまで表示していた入力部の入力過程を消去し、フォーカスが移った入力部の入力過程を表示します。\n"
    "入力部内で改行した時は、「入力過程表示」では「■」で表示し、表示に流した時に改行して表示します。\n"
    "\n"
    "＜訂正に関しての注意＞\n"
    "「入力過程表示」は「平行表示」が前提なので、Undo(F9),Del&Clr(F11)は、使えません。訂正は、「訂正送信W」を使ってください。\n"
    "訂正の対象は、確定している文のみで、入力過程表示の文は対象としません。\n"
    "訂正送信を受信すると、入力過程表示を一度消して、確定した文のみの表示に戻してから訂正します。\n"
    "入力過程表示は、次のキーストロークで表示されます。\n"
    "このため、入力部に多量の文を溜めている場合は、訂正送信した瞬間に文が一気に消え、次のキーストロークで一気に表示されるため、表示が大きく変化することに注意してください。\n"
    "平行表示の固定桁数指定の場合は、Enterして上に上げてしまった文の文末が桁末まであった場合、訂正送信Wで桁が増える訂正を行うと、次の行に続いていると判断して、連結して表示し直します。\n"
    "平行表示では、訂正送信Wの「訂正文字の位置」で「全部」を指定することはできません。「全部」が指定された訂正送信を受信した場合は、無視します。\n"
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
    "表示機は、できるだけ新しい高性能なパソコンを使用してください。\n");

// Belongs to CheckBox_sub_1. The table also ticks that box as a consequence of CheckBox_qb_34, in
// a row without a message.
const QString kinsokuExplained =
    QStringLiteral("「「。」「、」等禁則」のチェックは、以下の禁則をします。\n"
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
                   "そのまま残ります。");

// Two boxes that exclude each other need a row each for the newest tick to win: CheckBox87 unticks
// CheckBox_qb_29, and CheckBox_qb_29 unticks CheckBox87. A box that needs another has two rows as
// well: ticking CheckBox9 ticks CheckBox8, and unticking CheckBox8 unticks CheckBox9. Before
// adding a row, look for its counterpart, which may also be one of the refuse functions below, as
// for CheckBox9 and CheckBox_qb_29.
void changeOptions()
{
    // The const covers the pointers and not the boxes behind them, so the rules can still change
    // these. Both orvo2e and Fsub_input_qa must exist by now, since the pointers are read once,
    // here.
    const Torvo2e &w = *orvo2e;
    // Says what was done; the rows that use it put the reason in front.
    const QString codesLeft = QStringLiteral("「半角文字で表示を指定」のチェックをはずしました。 ");
    const QString progressLeft = QStringLiteral("「入力過程表示」のチェックを外しました。");
    const QString parallelLeft = QStringLiteral("「平行表示」のチェックを外しました。");
    // Names the page, because the boxes whose rows use this text, CheckBox60 and CheckBox79, are
    // on other pages than the box they untick.
    const QString parallelLeftOnPage =
        QStringLiteral("「表示1」ページの「平行表示」のチェックを外しました。");
    const QString notUpright = QStringLiteral("「縦書き」または「ラップアランド」の時は指定できません。");

    // A row reads: when the first box gets the first state, the second box is to get the second
    // state, and the text, where there is one, tells the operator. Ticking CheckBox83, for
    // example, unticks CheckBox47 and CheckBox64 and ticks CheckBox9 and CheckBox_qb_34. Some rows
    // form circles: CheckBox_qb_34 and CheckBox_sub_45 tick and untick each other. A box emits
    // toggled only when its state really changes, which is what ends such a circle; two rows that
    // demand opposite states in turn would have no end.
    followRules({
        // "縦書き表示・横スクロール"
        {w.CheckBox_qb_13, true, w.CheckBox_qb_29, false,
         QStringLiteral("「ラップラウンド」と同時に指定できません。 ")},
        {w.CheckBox_qb_13, true, w.CheckBox_qb_32, false,
         QStringLiteral("「半角文字で表示を指定」と縦書きは同時に指定できません。\n\n") + codesLeft},

        // "ラップアラウンド"
        {w.CheckBox_qb_29, true, w.CheckBox_qb_32, false,
         QStringLiteral("「半角文字で表示を指定」と「ラップアラウンド」は同時に指定できません。\n\n") +
             codesLeft},
        {w.CheckBox_qb_29, true, w.CheckBox87, false,
         QStringLiteral("「ラップアラウンド」と「グリッチ」は同時に指定できません。\n\n"
                        "「グリッチ」のチェックをはずしました。 ")},

        // "グリッチ"
        {w.CheckBox87, true, w.CheckBox_qb_29, false,
         QStringLiteral("「ラップアラウンド」と「グリッチ」は同時に指定できません。\n\n"
                        "「ラップアラウンド」のチェックをはずしました。 ")},

        // "文字色・行内画を表示する。"
        {w.CheckBox_qb_32, false, w.CheckBox_qb_34, false},
        {w.CheckBox_qb_32, false, w.CheckBox_sub_37, false},
        {w.CheckBox_qb_32, false, w.CheckBox_sub_45, false},
        {w.CheckBox_qb_32, false, w.CheckBox46, false},
        {w.CheckBox_qb_32, true, w.CheckBox_qb_13, false, notUpright},
        {w.CheckBox_qb_32, true, w.CheckBox_qb_29, false, notUpright},
        {w.CheckBox_qb_32, true, w.CheckBox40, false,
         QStringLiteral("「入力1」ページのUndoの「再描画する」のチェックを外しました。 ")},

        // "ルビを表示する。"
        {w.CheckBox_qb_34, true, w.CheckBox_qb_32, true,
         QStringLiteral("「文字色・行内画を表示する。」のチェックを入れます。")},
        {w.CheckBox_qb_34, true, w.CheckBox_sub_37, true},
        {w.CheckBox_qb_34, true, w.CheckBox_sub_45, true},
        {w.CheckBox_qb_34, true, w.CheckBox_sub_1, true},
        {w.CheckBox_qb_34, true, w.CheckBox46, true},
        {w.CheckBox_qb_34, true, Fsub_input_qa->CheckBox2, false}, // "読みを( )で囲って表示"
        {w.CheckBox_qb_34, false, w.CheckBox_sub_45, false},
        {w.CheckBox_qb_34, false, w.CheckBox46, false},
        {w.CheckBox_qb_34, false, w.CheckBox83, false, progressLeft},

        // "平行表示方式（通訳入力）"
        {w.CheckBox9, false, w.CheckBox83, false, progressLeft},
        {w.CheckBox9, true, w.CheckBox_qb_29, false,
         QStringLiteral("「ラップラウンド」は「平行表示」と同時に指定できません。 ")},
        {w.CheckBox9, true, w.CheckBox8, true, QStringLiteral("「空行のみ改行」のチェックを入れました。")},
        {w.CheckBox9, true, w.CheckBox50, true,
         QStringLiteral("「入力位置を■◆で表示。」のチェックを入れました。")},
        {w.CheckBox9, true, w.CheckBox35, false,
         QStringLiteral(
             "「改行のＵｎｄｏ（Ｆ９）の方法」の「入力部内で改行する。」のチェックを外しました。")},
        {w.CheckBox9, true, w.CheckBox73, false,
         QStringLiteral(
             "「パートナー」ページの「（同じチャンネルの）他の入力班の全員に送信する。」のチェックを外しました。")},
        {w.CheckBox9, true, w.CheckBox79, false,
         QStringLiteral("「保存」ページの「定期的に消去する。」のチェックを外しました。")},
        {w.CheckBox9, true, w.CheckBox60, false,
         QStringLiteral("「訂正」ページの「送ボタン修正を使う」のチェックを外しました。")},
        {w.CheckBox9, true, w.CheckBox21, false,
         QStringLiteral("「確認修正パレット」の「入力をパレットに送信する」のチェックを外しました。")},

        // "入力過程表示"
        {w.CheckBox83, true, w.CheckBox47, false,
         QStringLiteral("「Ｄｅｌキー/Clsキーにする。」のチェックを外しました。 ")},
        {w.CheckBox83, true, w.CheckBox9, true, QStringLiteral("「平行表示」のチェックを入れました。 ")},
        {w.CheckBox83, true, w.CheckBox_qb_34, true, QStringLiteral("「ルビ表示」のチェックを入れました。 ")},
        {w.CheckBox83, true, w.CheckBox64, false,
         QStringLiteral("「入力2」ページの『「。」で自動改行』のチェックを外しました。 ")},

        // "「送」ボタン修正を使う"; "表示・送受信する。" is the other way to correct.
        {w.CheckBox60, true, w.CheckBox66, false},
        {w.CheckBox60, true, w.CheckBox9, false, parallelLeftOnPage},
        // "定期的に消去(上チェックで分割保存も)する。"
        {w.CheckBox79, true, w.CheckBox9, false, parallelLeftOnPage},

        // "空行のみ改行"
        {w.CheckBox8, true, w.CheckBox84, false},
        {w.CheckBox8, false, w.CheckBox9, false, parallelLeft},
        {w.CheckBox8, false, w.CheckBox64, false,
         QStringLiteral("「。」で自動改行」は、「空行のみ改行」の時に有効です。\n"
                        "「入力２」ページの『「。」で自動改行』のチェックを外しました。")},
        {w.CheckBox8, false, w.CheckBox50, false,
         QStringLiteral(
             "「空行のみ改行」のチェックを外したのに「行末マークの表示」が入っていたのでチェックを外しました。")},

        // "入力位置を■◆で表示。"
        {w.CheckBox50, true, w.CheckBox84, false},
        {w.CheckBox50, true, w.CheckBox8, true,
         QStringLiteral("「行末マークの表示」が指定されたので「空行のみ改行」のチェックを入れました。")},
        {w.CheckBox50, false, w.CheckBox9, false, parallelLeft},

        // "静止型表示（１入力を画面上に一気に表示します。）"
        {w.CheckBox84, true, w.CheckBox8, false},
        {w.CheckBox84, true, w.CheckBox50, false},

        // "固定桁数で表示する"
        {w.CheckBox_sub_45, true, w.CheckBox_qg_21, false,
         QStringLiteral("「表示3」ページの「DDE通信」のチェックを外しました。")},
        {w.CheckBox_sub_45, true, w.CheckBox_sub_37, true,
         QStringLiteral(
             "「「表示の右端で折り返さない。」のチェックを\nを入れる必要があるので、チェックを入れました。")},
        {w.CheckBox_sub_45, true, w.CheckBox_qb_34, true,
         QStringLiteral("「ルビを表示する。」のチェックを入れました。")},
        {w.CheckBox_sub_45, false, w.CheckBox46, false},
        {w.CheckBox_sub_45, false, w.CheckBox_sub_37, false},
        {w.CheckBox_sub_45, false, w.CheckBox_sub_1, false},
        {w.CheckBox_sub_45, false, w.CheckBox_qb_34, false,
         QStringLiteral("「ルビを表示する。」のチェックを外しました。")},

        // "表示の右端で折り返さない。"
        {w.CheckBox_sub_37, false, w.CheckBox_sub_45, false},
        {w.CheckBox_sub_37, false, w.CheckBox46, false},
        {w.CheckBox_sub_37, false, w.CheckBox_sub_1, false},

        // "入力技能判定パレット" measures typing, which "自動的にEnterし、表示" would falsify.
        {w.CheckBox23, true, w.CheckBox74, false},
        {w.CheckBox54, true, w.CheckBox74, false},
    });
}

void explainOptions()
{
    const std::pair<const QCheckBox *, QString> explanations[] = {
        {orvo2e->CheckBox87, glitchExplained},      // "グリッチ"
        {orvo2e->CheckBox83, progressExplained},    // "入力過程表示"
        {orvo2e->CheckBox69, alertExplained},       // "受信を知らせる"
        {orvo2e->CheckBox_sub_1, kinsokuExplained}, // "桁指定時も禁則処理する。"
    };
    // The init capture gives each connection its own copy of the text, since the array is gone
    // when this function returns. The main window is the context object, so the connections end
    // with it.
    for (const auto &[option, explanation] : explanations)
        QObject::connect(option, &QCheckBox::toggled, orvo2e, [explanation = explanation](bool on) {
            // Unticking needs no explanation.
            if (on)
                explainOption(explanation);
        });
}

/// "ラップアラウンド" gives way to what stands already.
void refuseWrapAround(bool on)
{
    // The table handles the other order: there, ticking vertical writing or parallel display takes
    // wrap-around away. Unticking the box here may bring a second call, but with on false, which
    // does nothing.
    if (on && (writesVertically() || writesInParallel()))
        changeOption(
            orvo2e->CheckBox_qb_29, false,
            QStringLiteral(
                "「縦書き」または「平行表示」を指定している時は「ラップアラウンド」は指定できません。 "));
}

/// "再描画する", after an undo
void refuseRedrawAfterUndo(bool on)
{
    // The counterpart of the row that unticks CheckBox40 when CheckBox_qb_32 is ticked. Whichever
    // of the two comes last, the codes stay and the redrawing goes.
    if (on && showsCodes())
        changeOption(
            orvo2e->CheckBox40, false,
            QStringLiteral(
                "「表示１」ページの「ルビ・文字色・行内画を表示する。」の「文字色・行内画を表示する。」の時は指定できません。 "));
}

} // namespace

// To be called once, when the main window and Fsub_input_qa exist. A second call would connect
// everything again, and each reaction would then run twice.
void followDisplayRules(Stage &stage)
{
    // The stage is the context object, so these connections end with it and the reference the
    // reactions hold isn't used after its end.
    const auto follow = [&stage](const QCheckBox *option, auto react) {
        QObject::connect(option, &QCheckBox::toggled, &stage, react);
    };
    // Takes no argument, which Qt allows for a slot of toggled, and so runs on ticking and on
    // unticking alike.
    const auto fitLines = [&stage] { stage.lineFit.AutoFitDisplay(); };
    const auto showEnd = [&stage] { stage.captions.showEnd(); };
    // Connected before showEnd, so that the display moves to its end after the lines have been
    // fitted.
    follow(orvo2e->CheckBox_qb_13, fitLines);
    follow(orvo2e->CheckBox_qb_13, showEnd);
    follow(orvo2e->CheckBox_qb_34, fitLines);
    // Stands before changeOptions, so that wrap-around is refused before the rows for the same box
    // have their turn.
    follow(orvo2e->CheckBox_qb_29, refuseWrapAround);
    follow(orvo2e->CheckBox40, refuseRedrawAfterUndo);
    // Before the table, too: the explanation of a ticked option is asked for ahead of the changes
    // that the option brings about.
    explainOptions();
    changeOptions();
    follow(orvo2e->CheckBox_qb_13, [](bool vertical) {
        if (vertical)
            orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    });
    // Reacts to ticking only, and only while the text is short. With 19 lines the filler is added,
    // with 20 nothing happens.
    follow(orvo2e->CheckBox8, [&stage](bool runsOn) {
        if (!runsOn || stage.text().lineCount() >= 20)
            return;
        // This makes 21 lines, the notice and 20 empty ones. A text of 5 lines is thus followed by
        // 21 more.
        stage.AddLines(QStringList(QStringLiteral("＜空行のみ改行のための行追加しました＞")) +
                       QStringList(20, {}));
        stage.captions.showEnd();
    });
    // Matters on unticking only; ticking is left to the table, which then unticks CheckBox8 and
    // CheckBox50.
    follow(orvo2e->CheckBox84, [&stage](bool still) {
        if (!still)
            stage.lineFit.takeNumbers();
    });
    // Without automatic fitting the column count stays as the operator has set it.
    follow(orvo2e->CheckBox_sub_45, [&stage](bool fixedColumns) {
        if (fixedColumns && fitsColumnsByItself())
            stage.lineFit.AutoColumnCount();
    });
    follow(orvo2e->CheckBox_sub_37, showEnd);
}
