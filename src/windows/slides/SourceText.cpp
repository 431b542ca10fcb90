/*
 * Connects one page of the F_slide_editer window: a text that can be loaded, saved, cleared,
 * searched and numbered. The text lives in RichEdit9 and nowhere else; load(), save() and the
 * search all work on that control. Searching and numbering are left to RollSearch, which learns
 * from controls() which buttons and fields to use. The editor window must exist before a
 * SourceText is made.
 */
#include "slides/SourceText.h"

#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "guides/BuiltInTexts.h"
#include "options/MessageLog.h"
#include "slides/ScriptKeys.h"
#include "slides/Slide_editer.h"

namespace {

// Made anew for each load or save; it holds just the window, the label and the file name to go
// with them.
WindowFile textFile()
{
    return {F_slide_editer, F_slide_editer->Label104, QStringLiteral("キャレット前ロール.txt")};
}

// Asked because numbered lines no longer work as a caret pre-roll, and because removing the
// numbers takes for granted that every line has one.
bool confirmsNumbers()
{
    return askYesNo(QStringLiteral("前ロールに行番号を追加します。 \n"
                                   "\n"
                                   "＜注意＞\n"
                                   "行番号を行頭に追加すると「キャレット前ロール」としては使えません。\n"
                                   "また、大きな前ロールの場合、行番号の追加に時間がかかります。\n"
                                   "（行番号追加を途中で中止することはできません。）\n"
                                   "\n"
                                   "「削除」ボタンを押すと、行番号を削除して、「キャレット前ロール」に\n"
                                   "戻すことができますが、「削除」ボタンは、全ての行に行番号がついている\n"
                                   "ことを前提に処理するので、行番号付きで前ロールで行挿入する場合は、\n"
                                   "行番号を手入力する必要があります。（行番は連番でなくてもｏｋです。）\n"
                                   "\n"
                                   "本当に行番号を追加しますか？ "));
}

RollSearch::Controls controls()
{
    const TF_slide_editer &window = *F_slide_editer;
    // There is only one roll here, so the name is ignored, and searching and numbering get the
    // same control.
    const auto roll = [](const QString &) { return F_slide_editer->RichEdit9; };
    // Designated initialisers have to keep the order in which Controls declares its fields.
    return {.window = F_slide_editer,
            .find = window.Button57,
            .replace = window.Button61,
            .jump = window.Button89,
            .addNumbers = window.Button97,
            .removeNumbers = window.Button104,
            .line = window.Edit48,
            .marksFailures = window.CheckBox15,
            .roll = roll,
            .rollToNumber = roll,
            .name = [] { return QString(); },
            .confirmsNumbers = confirmsNumbers,
            .place = [] { return QPoint(50, 90); }};
}

} // namespace

// The search is made before the body runs, so controls() already reads the editor window here.
SourceText::SourceText() : search(controls())
{
    const TF_slide_editer &window = *F_slide_editer;
    window.RichEdit9->setLines(builtInText(QStringLiteral("script-guide")));
    window.Memo2->setPlainText(builtInText(QStringLiteral("script-steps")).join(u'\n'));
    window.Memo4->setPlainText(builtInText(QStringLiteral("script-marks")).join(u'\n'));
    window.RichEdit11->setPlainText(builtInText(QStringLiteral("script-window")).join(u'\n'));
    addScriptKeys(*window.RichEdit9);

    connect(window.Button65, &QPushButton::clicked, this, &SourceText::load);
    connect(window.Button67, &QPushButton::clicked, this, &SourceText::save);
    connect(window.Button103, &QPushButton::clicked, this, [] { // "消去"
        F_slide_editer->RichEdit9->clear();
        // The same label that textFile() hands to WindowFile.
        F_slide_editer->Label104->setText(QStringLiteral("消去"));
    });
    connect(window.CheckBox15, &QCheckBox::toggled, this, [](bool on) { // "ｴﾗｰ文追加"
        // The warning comes when the box is ticked, not when it is cleared.
        if (on)
            AddMessageLog(QStringLiteral(
                "「削除」ボタンを押して行番号を消す時、チェックを入れておくと、\n"
                "行番号を正常に削除できない場合、削除できなかった行の先頭に\n"
                "「行番号＋【行番号削除エラー】」と入れます。\n"
                "\n"
                "「【行番号削除エラー】」という文字列を検索すれば、エラーになった行が分かります。\n"
                "\n"
                "＜注意＞\n"
                "行番号のない前ロールに間違えて「削除」ボタンを押した場合、\n"
                "チェックを入れておくと、全行にエラー文が追加されます。\n"
                "これを戻すには、手で１つづつ削除するしかありません。 "));
    });
}

void SourceText::load()
{
    const std::optional<QStringList> lines = textFile().openRoll();
    if (!lines)
        return;
    Roll &roll = *F_slide_editer->RichEdit9;
    if (F_slide_editer->CheckBox1->isChecked()) // "追加"
        roll.addLines(*lines);
    else
        roll.setLines(*lines);
    // Counts the whole roll, not just the file: 300 lines with 200 added are judged as 500.
    tellSizeOfLongRoll(roll.lines());
}

void SourceText::save()
{
    // The lines are passed as a function, so the text is fetched when WindowFile asks for it.
    textFile().save([] { return F_slide_editer->RichEdit9->lines(); });
}
