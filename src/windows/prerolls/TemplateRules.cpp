/*
 * Keeps the options of the template pre-roll window consistent and does what follows from ticking
 * them. followTemplateRules() connects it all: a table of options that switch each other, notices
 * for options that go on, and handlers that open windows, offer to clear rolls or take an option
 * back when its conditions fail. The handlers hold no state of their own but read the check boxes
 * of several windows. A handler that unticks its own option is called again with false, so it has
 * to cope with that.
 */
#include "prerolls/TemplateRules.h"

#include "controls/Messages.h"
#include "correction/Teisei.h"
#include "input/CaretKeys.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "options/OptionRules.h"
#include "options/QuietOptions.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/BlockDisplay.h"
#include "prerolls/RollFiles.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollTelop.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/StageOptions.h"

namespace {

/// A question or a message box that only the operator's own click deserves.
void explainInBox(const QString &text)
{
    // While optionsSpeak() is false the text is dropped, but the callers still go on to change
    // options and open windows.
    if (optionsSpeak())
        showMessage(text);
}

void offerToClearText(int roll)
{
    // An empty roll has nothing to lose, so no question comes up.
    if (!Ftemp_mae_qa->roll(roll).document()->isEmpty())
        RollFiles::offerToClear(roll, QStringLiteral("前ロール%1を消去しますか？").arg(roll));
}

// Ends with the heading for cautions, so the caller has to append the text that belongs under it.
QString monitorNotice(const QString &option, const QString &target)
{
    return QStringLiteral("「%1」のチェックを入れると、前ロール１，２，３で\n"
                          "前ロールのカーソル位置の前２行と後５行を%2します。\n\n"
                          "行数は「受験番号」ページの「前ロール」の「モニターの行数を２倍」\n"
                          "のチェックを入れると前４行と後１０行になります。\n\n"
                          "＜注意＞\n")
        .arg(option, target);
}

void explainOptions()
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    const QString noReceiver = QStringLiteral("受信の指定はありません。\n"
                                              "「テンプレート前ロールモニター」を表示すれば\n"
                                              "送られて来た前ロールを自動的に表示します。 ");
    const std::pair<const QCheckBox *, QString> notices[] = {
        {window.CheckBox9,
         monitorNotice(QStringLiteral("班全員に送信"), QStringLiteral("入力班全員に送信")) + noReceiver},
        {window.CheckBox11,
         monitorNotice(QStringLiteral("パートナーのみ"), QStringLiteral("パートナーに送信")) + noReceiver},
        {window.CheckBox10,
         monitorNotice(QStringLiteral("自分に表示"),
                       QStringLiteral("\n自分の「テンプレート前ロールモニター」に表示")) +
             QStringLiteral("この機能は、他の人にどのように表示されているか確認するためです。")},
        {window.CheckBox19, QStringLiteral("「送」(送信)のチェックを入れて、下のロールを指定すると、\n"
                                           "入力班全員にカーソル位置の行番を送信します。\n\n"
                                           "＜注意＞\n"
                                           "「モニターに送信」の様に送信先は選べません。 ")},
        {window.CheckBox20, QStringLiteral("「受」(受信)のチェックを入れて、下のロールを指定すると、\n"
                                           "送信されて来た行番に前ロールをスクロールします。\n\n"
                                           "表示していない前ロールを指定した場合は、スクロールしません。\n"
                                           "行番号を表示しておくと、どこを流しているか判り易いと思います。\n"
                                           "表示する行を連動するだけですから、修正などは反映されません。\n"
                                           "修正を見るためにモニターも表示すると良いと思います。 ")},
        {window.CheckBox21,
         QStringLiteral("「連動行反転」のチェックを入れておくと、\n"
                        "「前ロール連動」で「受」(受信)のチェックを入れた時\n"
                        "送信元のカーソル位置を反転表示します。\n\n"
                        "＜注意＞\n"
                        "この機能を使うと、このＶａｒｎｅｌは、以下の理由で、 \n"
                        "前ロールの監視専用になってしまいます。\n\n"
                        "「連動行反転」のチェックが入っていると、「テンプレート前ロール」\n"
                        "の送信されて来た行番にカーソルが飛んでしまいます。\n"
                        "このため、「メインウィンド」の入力部での入力はもちろん、\n"
                        "「テンプレート前ロール」でＦ１で送信したり、修正するなどの操作が、\n"
                        "非常に難しくなります。 \n"
                        "操作する時は「連動行反転」のチェックを外してください。\n"
                        "「連動」は、スクロールを連動させるだけで、前ロールを修正したことは \n"
                        "わかりません。「テンプレート前ロールモニター」も同時に使ってください。")},
        {window.CheckBox18, QStringLiteral("「削除」ボタンを押して行番号を消す時、チェックを入れておくと、\n"
                                           "行番号を正常に削除できない場合、削除できなかった行の先頭に\n"
                                           "「行番号＋【行番号削除エラー】」と入れます。\n\n"
                                           "「【行番号削除エラー】」という文字列を検索すれば、エラーになった"
                                           "行が分かります。\n\n"
                                           "＜注意＞\n"
                                           "行番号のない前ロールに間違えて「削除」ボタンを押した場合、\n"
                                           "チェックを入れておくと、全行にエラー文が追加されます。\n"
                                           "これを戻すには、手で１つづつ削除するしかありません。 ")},
        {window.CheckBox23,
         QStringLiteral("テロップ文の後に、半角のカンマで区切った設定を送信します。\n"
                        "テロップ文に半角のカンマは使えません。\n"
                        "テロップ文に半角のカンマを入れたい時は、チェックを外してください。\n\n"
                        "設定付きテロップ前ロールは、「お知らせ」ウィンドの「送信」ページの\n"
                        "「 テンプレート前ロールに設定付きテロップ文を追記する」で作ります。")},
    };
    for (const auto &[option, notice] : notices) {
        // The text is copied into the handler, because the array is gone when explainOptions()
        // returns.
        QObject::connect(option, &QCheckBox::toggled, Ftemp_mae_qa, [notice = notice](bool on) {
            if (on)
                explainOption(notice);
        });
    }
}

void wrapRoll(const QCheckBox *option, int number)
{
    // The handler keeps the number and looks the roll up on each change. Wrapping follows both
    // directions, the notice only the tick.
    QObject::connect(option, &QCheckBox::toggled, Ftemp_mae_qa, [number](bool on) {
        Ftemp_mae_qa->roll(number).setLineWrapMode(on ? QPlainTextEdit::WidgetWidth : QPlainTextEdit::NoWrap);
        if (on)
            explainOption(QStringLiteral("「ロール%1」の右端で折り返して表示します。").arg(number));
    });
}

/// "ﾛｰﾙ1確認修正": recognised speech comes into roll 1 to be corrected and sent.
void reviewSpeech(bool on)
{
    TFtemp_mae_qa &window = *Ftemp_mae_qa;
    // Nothing is undone here when the option goes off; the rows for CheckBox30 in
    // followTemplateRules() switch off the options that depend on it.
    if (!on)
        return;
    // showOnly() replaces the view: with roll 2 alone in view, roll 1 takes its place. If roll 1
    // is already beside others, the view stays.
    if (!window.isInView(1))
        window.showOnly(1);
    // Speech gathered before this point is dropped without asking, while text already in roll 1 is
    // cleared only through the question that follows.
    window.Memo4->clear();
    offerToClearText(1);
    window.FocusVisibleRoll();
}

/// The keys for corrections need the window that sends them, and its options.
void prepareCorrections(const QString &notice)
{
    // CheckBox25 and CheckBox49 both come here and pass the opening words of the message. Those
    // are shown only if the correction window was hidden.
    if (F_teisei->isHidden()) {
        explainInBox(notice +
                     QStringLiteral("「元文」を確認して使う事を想定しているので「訂正送信」ウィンドを表示"
                                    "します。"));
        F_teisei->showNormal();
    }
    const bool hasRuby = exchangesRuby();
    // Fixed columns are accepted only together with ruby. Unticking them also runs the handler in
    // followTemplateRules() that ends CheckBox29 when no readings are shown in brackets.
    if (!hasRuby && hasFixedColumns()) {
        orvo2e->CheckBox_sub_45->setChecked(false);
        explainInBox(QStringLiteral("「受験番号」ページの「ルビを送受信する」チェックが入っていないのに\n"
                                    "「固定桁数で表示」チェックが入っていました。\n\n"
                                    "「固定桁数で表示」チェックをはずします。"));
    }
    if (hasRuby)
        explainInBox(
            QStringLiteral("「受験番号」ページの「ルビを送受信する」チェックが入っています。\n\n"
                           "訂正「元文」指定で、表示部の行末に「改行」が入っている事に注意してください。"));
    orvo2e->CheckBox66->setChecked(true); // "表示・送受信する。"
}

/// "ロール3に表示を残す(F6訂正送信)"
void keepCaptions(bool on)
{
    TFtemp_mae_qa &window = *Ftemp_mae_qa;
    if (!on)
        return;
    // Captions gathered in Memo5 before this point are dropped, so roll 3 goes on with new ones.
    window.Memo5->clear();
    window.bringIntoView(3);
    prepareCorrections(
        QStringLiteral("「ロール3に表示を残す(F6訂正送信)」チェックを入れると「訂正送信」ウィンドの\n"
                       "訂正機能をF6キーで使うことができるようになります。\n\n"
                       "「F6キー」でカーソルのある行を「元文」枠に転送します。\n"
                       "「Shift+F6キー」でカーソルのある行を「訂正」枠に転送し「送信」します。\n\n"));
    offerToClearText(3);
    if (window.isVisible())
        window.RichEdit3->setFocus();
}

/// "F5:選択部をﾙﾋﾞ送信へ"
void sendSelectionAsRuby(bool on)
{
    QCheckBox *option = Ftemp_mae_qa->CheckBox29;
    if (!on)
        return;
    // The conditions are tested before other windows are touched, so a refused tick leaves them as
    // they were. Unticking calls this function again with false, which returns at once.
    if (!keepsCaptionsInRoll3()) {
        explainInBox(QStringLiteral("「ロール3に表示を残す」チェックを入れてください。"));
        return option->setChecked(false);
    }
    // "ルビを送受信する。", "読みを( )で囲って表示"
    if (!exchangesRuby() && !showsReadingsInBrackets()) {
        // One of the two is enough, exchanged ruby or readings in brackets. With neither, the tick
        // is taken back before the message explains why.
        option->setChecked(false);
        return explainInBox(QStringLiteral("「受験番号」ページの「ルビを送受信する。」チェックか\n"
                                           "「サブ入力」ウィンドの「ルビ送信」ページの「ルビを( "
                                           ")で囲って表示」チェックを入れてください。"));
    }
    // The page is chosen only when the window is opened here; a window already open keeps its
    // page.
    if (Fsub_input_qa->isHidden()) {
        Fsub_input_qa->PageControl1->setCurrentWidget(Fsub_input_qa->TabSheet3);
        Fsub_input_qa->showNormal();
    }
    if (writesInParallel()) {
        orvo2e->CheckBox9->setChecked(false);
        explainInBox(QStringLiteral("「表示部改行で表示」チェックは平行表示では使えません。\n"
                                    "「平行表示方式（通訳入力）」チェックを外しました。"));
    }
}

/// It ends when none shows its readings any more.
void endSelectionAsRuby()
{
    changeOption(Ftemp_mae_qa->CheckBox29, false);
}

/// "F4キーで読み原稿訂正送信": roll 1 holds what is read to the recogniser.
void readManuscript(bool on)
{
    if (!on)
        return;
    // A quiet change leaves CheckBox35 alone; it is ticked only while optionsSpeak() is true and
    // the automatic correction is off.
    if (!AutoCorrection::isOn() && optionsSpeak())
        Ftemp_mae_qa->CheckBox35->setChecked(true); // "Goolge音声入力"
    offerToClearText(1);
}

/// "ロール1F6でロール3「単語・読み」リスト"
void collectWords(bool on)
{
    TFtemp_mae_qa &window = *Ftemp_mae_qa;
    if (!on)
        return window.Label29->setText(QStringLiteral("読み込み無し"));
    // "ﾛｰﾙ1確認修正", "ロール3に表示を残す(F6訂正送信)", "F4キーで読み原稿訂正送信"
    for (const QCheckBox *other : {window.CheckBox30, window.CheckBox25, window.CheckBox40}) {
        // The first ticked option in this order is named and the list refused. With CheckBox30 and
        // CheckBox25 both ticked the message names CheckBox30, and CheckBox25 comes up at the next
        // try.
        if (!other->isChecked())
            continue;
        // This calls collectWords() again with false, which also resets Label29.
        window.CheckBox48->setChecked(false);
        return explainInBox(QStringLiteral("「%1」チェックを外してください。").arg(other->text()));
    }
    window.bringIntoView(3);
    // Called even for an empty roll 3, unlike in offerToClearText(); the question also carries the
    // instructions.
    RollFiles::offerToClear(
        3,
        QStringLiteral(
            "「ロール1」で範囲選択してF6キーを押すと選択した単語を「ロール3」に追記します。\n"
            "単語に読みを追記して、保存し、「辞書登録ツール」で読み込んで辞書登録します。\n\n"
            "このチェックを「起動時保存」すると、次の起動時に自動的に「Julius「単語・読み」リスト.txt」をロール"
            "3に読み込みます。\n"
            "「前ロールの読込」枠の「３」ホダンで「訂正前ロール」を読み込むか、ロール３を消去してください。\n\n"
            "ロール３を消去しますか？"));
}

/// "Ctrl+abefkｼｮｰﾄｶｯﾄｷｰ": the roll needs some of the keys that open windows.
void freeKeys(bool on)
{
    // Runs in both directions, so the keys are shared out anew when the option goes off as well.
    shareCaretKeys();
    if (on)
        explainInBox(QStringLiteral("このチェックは、「ロール1確認修正」チェックと関係なく有効です。\n"
                                    "ロール1」で以下が使えるようになります。Ctrl-f: 1 文字前に移動 \n\n"
                                    "Ctrl-b: 1 文字後に移動\n"
                                    "Ctrl-a: 行の先頭に移動\n"
                                    "Ctrl-e: 行の末尾に移動\n"
                                    "Ctrl-k：カーソルの位置から行末まで削除\n"
                                    "（ただし、削除した部分はコピーバッファに保存。C-vで貼り付け可能）\n\n"
                                    "Emacsのショートカットキーですが、\n"
                                    "「貼り付け」はWindowsショートカットキーなのに注意してください。\n\n"
                                    "このチェックに関係なく以下のWindowsショートカットキーは有効です。\n"
                                    "Crtl+C: コピー\n"
                                    "Ctrl+V: 貼り付け\n"
                                    "Ctrl+X: 切り取り\n"
                                    "Ctrl+V: 元に戻す\n"));
}

void breakAtCommas(bool on)
{
    if (!on || reviewsRoll1())
        return;
    // CheckBox33 decides how recognised lines are split for roll 1, so it is refused while that
    // roll isn't under review. The rows for CheckBox30 guard the other side and take it off when
    // the review ends.
    explainInBox(QStringLiteral("「ロール1確認修正」チェックが入っていません。\n"
                                "このチェックは、音声認識文の「、」で改行してロール1に入れる機能です。"));
    Ftemp_mae_qa->CheckBox33->setChecked(false);
}

} // namespace

// Needs the main window, the template window and the sub input window to exist, since it connects
// their controls. To be called once: a second call would connect the handlers again and show the
// notices twice.
void followTemplateRules()
{
    const TFtemp_mae_qa &w = *Ftemp_mae_qa;
    // A row names an option, the state it changes to, a second option and the state that one gets.
    // Excluding each other takes a row in each direction, as for CheckBox15 and CheckBox16. Rows
    // can lead on: CheckBox41 on asks for CheckBox40, whose rows take off CheckBox30 and
    // CheckBox48 and tick CheckBox25 and CheckBox36. A new row has to fit such chains, or two rows
    // demand opposite states.
    followRules({
        // How F1 sends: "ｶｰｿﾙより前を送る。", "消文を前行に追加", "文＋空行", "「`@」行まで表示"
        {w.CheckBox3, true, w.CheckBox17, false},
        {w.CheckBox3, true, w.CheckBox24, false},
        {w.CheckBox22, true, w.CheckBox2, true},
        {w.CheckBox22, true, w.CheckBox3, true},
        {w.CheckBox24, true, w.CheckBox3, false},
        {w.CheckBox17, true, w.CheckBox6, false},
        {w.CheckBox17, true, w.CheckBox3, false},
        {w.CheckBox17, true, w.CheckBox2, false},
        {w.CheckBox17, true, w.CheckBox22, false},
        // Each roll serves one thing: the ticker, pictures, covers.
        {w.CheckBox6, true, w.CheckBox17, false},
        {w.CheckBox7, true, w.CheckBox14, false},
        {w.CheckBox14, true, w.CheckBox7, false},
        {w.CheckBox8, true, w.CheckBox15, false},
        {w.CheckBox8, true, w.CheckBox16, false},
        {w.CheckBox15, true, w.CheckBox8, false},
        {w.CheckBox15, true, w.CheckBox16, false},
        {w.CheckBox16, true, w.CheckBox8, false},
        {w.CheckBox16, true, w.CheckBox15, false},
        // "斑全員に送信", "ﾊﾟｰﾄﾅｰのみ"
        {w.CheckBox9, true, w.CheckBox11, false},
        {w.CheckBox11, true, w.CheckBox9, false},
        // "ﾛｰﾙ1確認修正"
        {w.CheckBox30, true, w.CheckBox40, false},
        {w.CheckBox30, true, w.CheckBox48, false},
        {w.CheckBox30, false, orvo2e->CheckBox120, false},
        {w.CheckBox30, false, w.CheckBox28, false},
        {w.CheckBox30, false, w.CheckBox33, false},
        // "ロール3に表示を残す(F6訂正送信)"
        {w.CheckBox25, true, w.CheckBox48, false},
        {w.CheckBox25, false, w.CheckBox29, false},
        {w.CheckBox25, false, w.CheckBox40, false},
        // "F4キーで読み原稿訂正送信", "ロール1読み原稿訂正履歴を残す", "訂正送信をﾛｰﾙ2へ追記", "F6訂正送信"
        {w.CheckBox40, true, w.CheckBox30, false},
        {w.CheckBox40, true, w.CheckBox48, false},
        {w.CheckBox40, true, w.CheckBox25, true},
        {w.CheckBox40, true, w.CheckBox36, true},
        {w.CheckBox40, false, w.CheckBox41, false},
        {w.CheckBox41, true, w.CheckBox40, true},
        {w.CheckBox36, false, w.CheckBox40, false},
        {w.CheckBox49, true, w.CheckBox36, true},
    });
    explainOptions();
    wrapRoll(w.CheckBox32, 1);
    wrapRoll(w.CheckBox47, 3);

    // Only a plain function or a lambda without captures fits the pointer. With the window as
    // context, Qt drops the connection when the window is destroyed.
    const auto follow = [](const QCheckBox *option, void (*change)(bool on)) {
        QObject::connect(option, &QCheckBox::toggled, Ftemp_mae_qa, change);
    };
    follow(w.CheckBox30, reviewSpeech);
    follow(w.CheckBox25, keepCaptions);
    follow(w.CheckBox29, sendSelectionAsRuby);
    // "ルビを送受信する。", "固定桁数で表示する"
    for (const QCheckBox *option : {orvo2e->CheckBox46, orvo2e->CheckBox_sub_45})
        follow(option, [](bool on) {
            // Bracketed readings keep the option alive: ruby or fixed columns going off end it
            // only when those are off too.
            if (!on && !showsReadingsInBrackets())
                endSelectionAsRuby();
        });
    follow(Fsub_input_qa->CheckBox2, [](bool on) { // "読みを( )で囲って表示"
        // Here fixed columns keep it alive when the brackets go.
        if (!on && !hasFixedColumns())
            endSelectionAsRuby();
    });
    follow(w.CheckBox40, readManuscript);
    follow(w.CheckBox48, collectWords);
    follow(w.CheckBox31, freeKeys);
    follow(w.CheckBox33, breakAtCommas);
    follow(w.CheckBox49, [](bool on) {
        if (on)
            prepareCorrections(QStringLiteral("「F6訂正送信」チェックを入れると「訂正送信」ウィンドの\n"
                                              "訂正機能をF6キーで使うことができるようになります。\n\n"));
    });

    QObject::connect(w.Button9, &QPushButton::clicked, Ftemp_mae_qa, clearTelop);
    QObject::connect(w.Button16, &QPushButton::clicked, Ftemp_mae_qa, restartBlock);
    // "進める桁数"
    QObject::connect(w.Edit1, &QLineEdit::textChanged, Ftemp_mae_qa, [edit = w.Edit1](const QString &text) {
        // Clearing the field or pasting -5 gives 0, while 12 stays. setText() sends textChanged
        // again, but 0 passes the test, so it ends there.
        if (text.isEmpty() || text.startsWith(u'-'))
            edit->setText(QStringLiteral("0"));
    });
}
