/*
 * Ties the option boxes together through their toggled signals: ticking one ticks or clears
 * others, and the function-key memo switches between a key's text and its function's name. The
 * constructor connects each group once, and the handlers then work for as long as this object
 * lives. Qt emits toggled only when a state really changes, so boxes that clear each other come to
 * rest instead of looping. The main window, the second input window and the memo must exist first.
 */
#include "input/InputRules.h"

#include "input/Fkey_memo_qa.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "stage/StageOptions.h"

namespace {

/// "確定で自動的に表示する。" surprises those who have not read this.
const QString commitNotice = QStringLiteral(
    "「確定で自動的に表示する。」のチェックを入れました。\n"
    "\n"
    "＜動作の説明＞\n"
    "ａ）自動的に表示に流すタイミングは、正確には、「入力部に確定した文字だけが存在している状態」\n"
    "になった時です。\n"
    "つまり、未確定の文字が無くなった時に表示に流すということです。\n"
    "\n"
    "ｂ）ただし、以下の場合は、入力部内で編集中と判断して、確定文字だけになっても自動的に流すの \n"
    "を止めます。 \n"
    "\n"
    "①Ｕｎｄｏ（Ｆ９キー）を使った場合\n"
    "Ｅｎｔｅｒして表示に流すと元のように自動的に流すようになります。\n"
    "（ＥＳＣキーなどを使って入力部を一度空白にしてから入力しても自動的に流しません。）\n"
    "\n"
    "②Ｄｅｌキー、ＢａｃｋＳｐａｃｅｌキーを使った場合\n"
    "Ｅｎｔｅｒして表示に流すか、入力部を空白にすると、元のように自動的に流すようになります。\n"
    "\n"
    "③ＥＳＣキーを使った場合 \n"
    "この時、自動的に流すのを止めるのは、「変換候補」をＥＳＣキーで消した場合のみです。\n"
    "「変換キー」を押す前の「よみがな」を表示している時、ＥＳＣキーを押し「よみがな」を消した時は、\n"
    "確定文字になったと判断して表示に流します。\n"
    "Ｅｎｔｅｒして表示に流すか、入力部を空白にすると、元のように自動的に流すようになります。\n"
    "\n"
    "＜ヒント＞ \n"
    "一時的に自動的に表示に流したくない場合は、入力途中で、一度、Ｄｅｌキーを押すと良いと思います。\n"
    "\n"
    "＜注意＞ \n"
    "半角は、１文字づつ流れます。 ");

/// Lets the memo of the function keys show what the key does: its own text, or the name of its function.
void showInMemo(bool hasFunction, QLabel *function, QLineEdit *text, QCheckBox *emptiesBox)
{
    // Hiding a text doesn't change it, so it is there again when the key loses its function.
    function->setVisible(hasFunction);
    text->setVisible(!hasFunction);
    emptiesBox->setVisible(!hasFunction);
}

} // namespace

InputRules::InputRules()
{
    automaticEnters();
    sentences();
    undoIntoBox();
    functionKeys();
    readings();
    conversionColours();
}

void InputRules::automaticEnters()
{
    // This refers to the window itself, not to a local copy, so the handlers that capture it can
    // use it after the method has returned.
    const Torvo2e &form = *orvo2e;
    // "全角「。」「、」「？」で表示する。", "半角「.」「,」「?」で表示する": at punctuation or at a commit,
    // not both.
    for (const QCheckBox *punctuation : {form.CheckBox61, form.CheckBox65})
        connect(punctuation, &QCheckBox::toggled, this, [&form](bool on) {
            // Unticking changes nothing else. The two punctuation options don't clear each other,
            // so both may be on.
            if (!on)
                return;
            if (breaksAtFullStop())
                form.CheckBox53->setChecked(false);
            form.CheckBox63->setChecked(false);
        });
    // "確定で自動的に表示する。"
    connect(form.CheckBox63, &QCheckBox::toggled, this, [&form](bool on) {
        if (!on)
            return;
        // Sending at each commit has a separate option for dictation in the second window; ticking
        // the general one replaces it.
        Fsub_input_qa->CheckBox1->setChecked(false);
        if (breaksAtFullStop())
            form.CheckBox53->setChecked(false);
        // Clearing these two calls their own handler with false, which returns at once.
        form.CheckBox61->setChecked(false);
        form.CheckBox65->setChecked(false);
        // The explanation comes last, when the other boxes are already settled.
        explainOption(commitNotice);
    });
    // "黄で警告する" needs "一分間の文字数表示".
    connect(form.CheckBox62, &QCheckBox::toggled, this, [&form](bool on) {
        if (on)
            form.CheckBox44->setChecked(true);
    });
    // "カーソルより前の文を送る。"
    connect(form.CheckBox53, &QCheckBox::toggled, this, [&form](bool on) {
        // Sending only what stands before the caret goes together with automatic sending as long
        // as lines don't break at full stops.
        if (!on || !breaksAtFullStop())
            return;
        for (QCheckBox *automatic : {form.CheckBox61, form.CheckBox65, form.CheckBox63})
            automatic->setChecked(false);
    });
}

void InputRules::sentences()
{
    const Torvo2e &form = *orvo2e;
    // "「。」で自動改行"
    connect(form.CheckBox64, &QCheckBox::toggled, this, [&form](bool on) {
        if (!on) {
            form.CheckBox110->setChecked(false);
            form.CheckBox121->setChecked(false);
            return;
        }
        // Full-stop breaks, sending before the caret and an automatic send must not all be on, and
        // whichever is ticked last decides. With 53 and 61 on, ticking 64 clears 53; with 53 and
        // 64 on, ticking 61 clears 53; with 61 and 64 on, ticking 53 clears 61.
        if (sendsAtWidePunctuation() || sendsAtNarrowPunctuation() || sendsAtCommit())
            form.CheckBox53->setChecked(false);
        // Sentences are sent singly only while captions break at empty lines alone, so that option
        // is switched on too.
        changeOption(form.CheckBox8, true,
                     QStringLiteral("「。」で自動改行は、「空行のみ改行」の時に有効です。\n"
                                    "「表示1」ページの「空行のみ改行」のチェックを入れました。"));
        changeOption(form.CheckBox83, false,
                     QStringLiteral("「表示1」ページの「入力過程表示」のチェックを外しました。 "));
    });
    // A rule says: when the first box gets this state, the second gets that one, with a notice if
    // there is a text. Together with the handler above, which clears both boxes when 64 goes off,
    // neither stays ticked without it.
    followRules({
        // "全角「？」も"
        {form.CheckBox110, true, form.CheckBox64, true,
         QStringLiteral(
             "『全角「？」も』改行のチェックを入れたので『「。」で自動改行』のチェックも入れました。")},
        // "テンプレート前ロールでも流す"
        {form.CheckBox121, true, form.CheckBox64, true},
    });
}

void InputRules::undoIntoBox()
{
    const Torvo2e &form = *orvo2e;
    // "入力部内で改行する。"
    connect(form.CheckBox35, &QCheckBox::toggled, this, [&form](bool on) {
        if (!on) {
            form.CheckBox36->setChecked(false);
        } else if (writesInParallel()) {
            // This calls the same handler again with false, which also clears CheckBox36, before
            // the explanation is given.
            form.CheckBox35->setChecked(false);
            explainOption(
                QStringLiteral("「入力部内で改行」を指定すると「平行表示」は同時に指定できません。 "));
        }
    });
    // "「空行のみ改行」を指定した時"
    connect(form.CheckBox36, &QCheckBox::toggled, this, [&form](bool on) {
        // CheckBox36 has no use without line breaks in the box, so its tick is taken back and the
        // reason goes to the message log. The nested call with false ends here.
        if (!on || breaksLinesInBox())
            return;
        form.CheckBox36->setChecked(false);
        AddMessageLog(QStringLiteral(
            "「入力部内で改行する」のチェックを入れてください。\n"
            "「入力部内で改行」せずに、単に「空行のみ改行」だけで使う場合は、チェックは必要ありません。"));
    });
}

void InputRules::functionKeys()
{
    const Torvo2e &form = *orvo2e;
    const TFfkey_memo_qa &memo = *Ffkey_memo_qa;
    const auto f7 = [&memo](bool on) { showInMemo(on, memo.Label3, memo.Edit61, memo.CheckBox7); };
    const auto f8 = [&memo](bool on) { showInMemo(on, memo.Label1, memo.Edit62, memo.CheckBox8); };
    const auto f11 = [&memo](bool on) { showInMemo(on, memo.Label4, memo.Edit65, memo.CheckBox9); };
    connect(form.CheckBox52, &QCheckBox::toggled, this, f7);  // "Ｆ７キーを訂正キーにする。"
    connect(form.CheckBox43, &QCheckBox::toggled, this, f8);  // "くくる。"
    connect(form.CheckBox47, &QCheckBox::toggled, this, f11); // "Ｄｅｌキー/Clsキーにする。"
    // No signal comes for a state that was set before the connection, so the memo is brought into
    // line once by hand.
    f7(f7Corrects());
    f8(f8Brackets());
    f11(f11Deletes());

    // A second handler on the same box: Qt calls them in the order of connection, so the memo has
    // changed by the time these options do.
    connect(form.CheckBox47, &QCheckBox::toggled, this, [&form](bool on) {
        if (!on)
            return;
        changeOption(
            form.CheckBox40, false,
            QStringLiteral(
                "「入力1」ページの「F9キー(Ｕｎｄｏキー）修正」の「再描画する」のチェックを外しました。\n"
                "チェックを入れておくとＦ１１キーを使った後にＵｎｄｏすると\n"
                "表示が一気に最下段まで下がるためです。"));
        changeOption(form.CheckBox83, false, QStringLiteral("「入力過程表示。」のチェックを外しました。 "));
    });
}

void InputRules::readings()
{
    // Either of two options gives F1 its function, so both are asked anew instead of relying on
    // the state of the box that was toggled.
    const auto f1 = [] {
        const TFfkey_memo_qa &memo = *Ffkey_memo_qa;
        showInMemo(insertsReadings(), memo.Label5, memo.Edit45, memo.CheckBox1);
    };
    f1();
    // "下の文字で入力読みを囲う" or "ルビにする（`r`sで囲う）"
    const auto choose = [this, f1](QCheckBox *option, QCheckBox *other, const QString &notice) {
        // Everything is captured by value, because the parameters and the local f1 are gone when
        // the handler runs.
        connect(option, &QCheckBox::toggled, this, [=](bool on) {
            if (on) {
                // The other box's handler runs inside this call and only refreshes the memo. This
                // option is already on by then, so the function's name stays visible.
                other->setChecked(false);
                explainOption(notice);
            }
            // This is needed for unticking as well: when neither option is left, the memo text of
            // F1 comes back.
            f1();
        });
    };
    choose(
        orvo2e->CheckBox58, orvo2e->CheckBox59,
        QStringLiteral(
            "「下の文字で入力読みを囲う」のチェックを入れました。\n"
            "下のカッコ枠で指定した文字で囲んで、直前に変換した漢字の「入力した読み」が漢字の後ろに挿入します。\n"
            "\n"
            "入力済みの文をマウスや矢印キーで範囲選択し「変換」キーを押して再変換した「読み」もカッコで囲んで文字の後に挿入します。。\n"
            "＜再変換してルビを付ける場合の注意＞\n"
            "１）マウスやShift+矢印キーで範囲選択して「変換キー」を押し、変換候補を表示した時に、範囲選択が自動的に広がってしまう場合があります。\n"
            "このような場合は、「ＩＭＥのプロパティー」の「変換」の「再変換」の「必要なときに選択範囲を拡張する」のチェックを外してください。\n"
            "\n"
            "２）漢字変換中に矢印キーなどで変換範囲を変更した場合でもルビになる読みは全体になります。"));
    choose(
        orvo2e->CheckBox59, orvo2e->CheckBox58,
        QStringLiteral(
            " 「ルビにする（`r`sで囲う）」のチェックを入れました。\n"
            "「入力した読み」をルビ記号「‘ｒ」「‘ｓ」で囲い、直前に変換した漢字の前に挿入します。\n"
            "入力済みの文をマウスや矢印キーで範囲選択し「変換」キーを押して再変換した「読み」もルビ記号「‘ｒ」「‘ｓ」で囲い、直前に変換した漢字の前に挿入します。\n"
            "\n"
            "＜注意＞\n"
            "\n"
            "表示機の「受験番号」ページの「ルビ送信」の「ルビを送受信する。」のチェックを入れてください。\n"
            "\n"
            "＜再変換してルビを付ける場合の注意＞\n"
            "\n"
            "１）マウスやShift+矢印キーで範囲選択して「変換キー」を押し、変換候補を表示した時に、範囲選択が自動的に広がってしまう場合があります。\n"
            "このような場合は、「ＩＭＥのプロパティー」の「変換」の「再変換」の「必要なときに選択範囲を拡張する」のチェックを外してください。\n"
            "\n"
            "２）漢字変換中に矢印キーなどで変換範囲を変更した場合でもルビになる読みは全体になります。"));
}

void InputRules::conversionColours()
{
    // The member pointer says which of the two colours a button changes, so one handler serves
    // both. The colours are static and thus shared by all input boxes.
    const auto choose = [this](const QPushButton *button, QColor InputBox::ConversionColours::*colour) {
        connect(button, &QPushButton::clicked, this, [colour] {
            // The dialog opens with the colour in use, and that colour stays if the dialog is
            // cancelled.
            ColorDialog dialog{.color = InputBox::conversionColours.*colour};
            if (dialog.execute(orvo2e))
                InputBox::conversionColours.*colour = dialog.color;
        });
    };
    choose(orvo2e->Button27, &InputBox::ConversionColours::text);       // "文字色"
    choose(orvo2e->Button34, &InputBox::ConversionColours::background); // "背景色"
}
