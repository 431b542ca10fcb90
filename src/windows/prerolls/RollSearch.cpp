/*
 * Searches, replaces, jumps and numbers lines in the rolls. Search, replace and jump act on the
 * one roll in view and refuse when that is unclear; numbering goes by its own radio buttons. Both
 * dialogs share find(), which leaves its match as the selection of the roll, and replace() works
 * on that selection and then searches on. Changes to many lines are bracketed as one edit, so a
 * single undo takes them back.
 */
#include "prerolls/RollSearch.h"

#include "app/Unit1.h"
#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "prerolls/LineNumbers.h"
#include "prerolls/Temp_mae_qa.h"

#include <QTextBlock>

#include <algorithm>

namespace {

/// Nothing, and a word to the operator, when it is not clear which roll is meant.
Roll *onlyRoll(const QString &action)
{
    // onlyRollInView() gives 0 when there is no single roll to act on, and the message follows.
    if (const int number = Ftemp_mae_qa->onlyRollInView())
        return &Ftemp_mae_qa->roll(number);
    AddMessageLog(
        QStringLiteral("どの前ロールを%1か判りません。\n%1前ロールのみを表示してください。").arg(action));
    return nullptr;
}

/// The line in the jump box, from 0.
std::optional<int> lineToJumpTo()
{
    const QString text = Ftemp_mae_qa->Edit4->text();
    const auto notDigit =
        std::find_if(text.begin(), text.end(), [](QChar each) { return each < u'0' || each > u'9'; });
    // The order matters: emptiness and foreign characters are ruled out before the text is read as
    // a number, so that each case gets its own message.
    if (text.isEmpty())
        AddMessageLog(QStringLiteral("空白です。"));
    else if (notDigit != text.end())
        AddMessageLog(notDigit->unicode() < 0x80 ? QStringLiteral("半角英字が入っています。")
                                                 : QStringLiteral("全角文字が入っています。"));
    else if (text.toDouble() < 1)
        AddMessageLog(QStringLiteral("１行以降を指定してください。"));
    else
        return static_cast<int>(std::min(text.toDouble(), 1e9)) - 1;
    // "0" stays in the box for correction; only empty or non-digit input is replaced.
    if (text.isEmpty() || notDigit != text.end())
        Ftemp_mae_qa->Edit4->setText(QStringLiteral("1"));
    return std::nullopt;
}

/// The roll of "追加･削除ﾛｰﾙ".
Roll *rollToNumber(const QString &action)
{
    const QRadioButton *const choices[] = {Ftemp_mae_qa->RadioButton6, Ftemp_mae_qa->RadioButton7,
                                           Ftemp_mae_qa->RadioButton8};
    for (int number = 1; number <= 3; ++number) {
        if (choices[number - 1]->isChecked())
            return &Ftemp_mae_qa->roll(number);
    }
    AddMessageLog(QStringLiteral("行番を%1する前ロールを指定してください。").arg(action));
    return nullptr;
}

/// Only the starts of the lines differ: what follows keeps its colours.
void changeStarts(Roll &roll, const QStringList &lines)
{
    // Expects one text for each block, in order, that differs from the old line only by a start
    // added or taken away.
    QTextCursor line(roll.document());
    line.beginEditBlock();
    for (const QString &text : lines) {
        const QString old = line.block().text();
        // Taking away: from "12:abc" to "abc", the 3 surplus characters are selected here, and
        // inserting an empty text below deletes them.
        if (old.endsWith(text))
            line.movePosition(QTextCursor::NextCharacter, QTextCursor::KeepAnchor,
                              static_cast<int>(old.size() - text.size()));
        // Adding: from "abc" to "12:abc", nothing is selected and the first 6 - 3 = 3 characters
        // go in front. The maximum with 0 covers the shortened lines, where the difference is
        // negative.
        line.insertText(text.first(std::max<qsizetype>(0, text.size() - old.size())));
        line.movePosition(QTextCursor::NextBlock);
    }
    line.endEditBlock();
}

void addNumbers()
{
    // "警告、操作説明ﾒｯｾｰｼﾞを表示する。"
    if (orvo2e->CheckBox_qb_23->isChecked() &&
        !askYesNo(QStringLiteral("前ロールに行番号を追加します。 \n\n"
                                 "＜注意＞\n"
                                 "行番号を行頭に追加した前ロールを流すと、\n"
                                 "当たり前ですが、行番号も表示に流れてしまいます。\n\n"
                                 "また、大きな前ロールの場合、行番号の追加に時間がかかります。\n"
                                 "（行番号追加を途中で中止することはできません。）\n\n"
                                 "「削除」ボタンを押すと、行番号を削除して戻すことができますが、\n"
                                 "「削除」ボタンは、全ての行に行番号がついていることを前提に処理するので、\n"
                                 "行番号付きで前ロールで編集する場合は、行番号を手入力する必要があります。\n"
                                 "（行番は連番でなくてもｏｋです。）\n\n"
                                 "本当に行番号を追加しますか？ ")))
        return;
    Roll *roll = rollToNumber(QStringLiteral("追加"));
    if (!roll)
        return;
    const QStringList lines = roll->lines();
    // Tested before the first edit, so a roll that is too long stays untouched.
    if (lines.size() > mostNumberedLines)
        return AddMessageLog(
            QStringLiteral("%1行より長い前ロールには行番号を追加できません。").arg(mostNumberedLines));
    changeStarts(*roll, withLineNumbers(lines));
    Ftemp_mae_qa->FocusVisibleRoll();
}

void removeNumbers()
{
    Roll *roll = rollToNumber(QStringLiteral("削除"));
    if (!roll)
        return;
    const bool marksFailures = Ftemp_mae_qa->CheckBox18->isChecked(); // "ｴﾗｰ文追加"
    const UnnumberedLines result = withoutLineNumbers(roll->lines(), marksFailures);
    // The result is written back even when some lines failed; the count of failures only chooses
    // the message.
    changeStarts(*roll, result.lines);
    if (result.failures == 0)
        AddMessageLog(QStringLiteral("行番号の削除が正常に終わりました。"));
    else if (marksFailures)
        AddMessageLog(
            QStringLiteral("エラーがありました。\n"
                           "%1行の行番号を正常に削除できませんでした。\n"
                           "削除できなかった行の先頭に「行番号＋【行番号削除エラー】」と入っています。\n"
                           "「【行番号削除エラー】」という文字列を検索してください。")
                .arg(result.failures));
    else
        AddMessageLog(QStringLiteral("%1行の行番号を削除できませんでした。").arg(result.failures));
    Ftemp_mae_qa->FocusVisibleRoll();
}

} // namespace

RollSearch::RollSearch()
    : finding(SearchDialog::Kind::Find, Ftemp_mae_qa), replacing(SearchDialog::Kind::Replace, Ftemp_mae_qa)
{
    connect(Ftemp_mae_qa->Button17, &QPushButton::clicked, this, [this] { open(finding, 10); });
    connect(Ftemp_mae_qa->Button18, &QPushButton::clicked, this, [this] { open(replacing, -30); });
    // The signal is bound to its dialog, because find() takes the words and the direction from the
    // one in which the button was pressed.
    for (SearchDialog *dialog : {&finding, &replacing})
        connect(dialog, &SearchDialog::findNext, this, [this, dialog] { find(*dialog); });
    connect(&replacing, &SearchDialog::replaceNext, this, &RollSearch::replace);
    connect(&replacing, &SearchDialog::replaceAll, this, &RollSearch::replaceAll);
    connect(Ftemp_mae_qa->Button19, &QPushButton::clicked, this, &RollSearch::jump);
    connect(Ftemp_mae_qa->Button97, &QPushButton::clicked, this, addNumbers);
    connect(Ftemp_mae_qa->Button104, &QPushButton::clicked, this, removeNumbers);
}

/// Beside the buttons, where it hides no roll.
void RollSearch::open(SearchDialog &dialog, int top)
{
    const QWidget *views = Ftemp_mae_qa->shownRolls;
    // The right edge of the rolls is mapped into the window and added to the window's own
    // position. The maximum keeps the dialog on the screen's upper side: a window at 10 with an
    // offset of -30 gives 0, not -20.
    dialog.move(Ftemp_mae_qa->x() + views->mapTo(Ftemp_mae_qa, views->rect().topRight()).x(),
                std::max(0, Ftemp_mae_qa->y() + top));
    dialog.show();
    dialog.raise();
    dialog.activateWindow();
}

void RollSearch::find(const SearchDialog &dialog)
{
    Roll *roll = onlyRoll(QStringLiteral("検索する"));
    if (!roll || dialog.words().isEmpty())
        return;
    // Qt starts behind the selection when searching down and before it when searching up, so
    // repeated calls go from match to match. The search does not wrap around; at the end the
    // selection stays where it was.
    const QTextCursor found = roll->document()->find(dialog.words(), roll->textCursor(), dialog.options());
    if (found.isNull())
        return AddMessageLog(
            QStringLiteral("ロール%1の検索が終わりました。").arg(Ftemp_mae_qa->onlyRollInView()));
    roll->setTextCursor(found);
    roll->setFocus();
}

void RollSearch::replace()
{
    Roll *roll = onlyRoll(QStringLiteral("置換する"));
    if (!roll)
        return;
    if (!roll->textCursor().hasSelection())
        return AddMessageLog(QStringLiteral("置換する文字列が見つかっていません。\n\n"
                                            "まず「次を検索」ボタンを押してください。\n"
                                            "検索は、下に向かって行います。\n"
                                            "カーソルが前ロールの最後にあると検索できません。"));
    // The caret then stands behind the new text, so a downward search does not meet the
    // replacement again. The next match is selected at once, ready for another press.
    roll->textCursor().insertText(replacing.replacement());
    find(replacing);
}

void RollSearch::replaceAll()
{
    Roll *roll = onlyRoll(QStringLiteral("置換する"));
    if (!roll || replacing.words().isEmpty())
        return;
    // The search begins at the top of the document, where a backward search would find nothing.
    const QTextDocument::FindFlags options = replacing.options().setFlag(QTextDocument::FindBackward, false);
    QTextCursor all(roll->document());
    all.beginEditBlock();
    QTextCursor found = all;
    // Each round goes on behind the inserted text. Replacing "a" with "aa" therefore ends,
    // although the replacement contains the word.
    while (!(found = roll->document()->find(replacing.words(), found, options)).isNull())
        found.insertText(replacing.replacement());
    all.endEditBlock();
    roll->setFocus();
    AddMessageLog(QStringLiteral("前ロール全体を置き換えました。"));
}

void RollSearch::jump()
{
    const std::optional<int> line = lineToJumpTo();
    // The roll is looked up only for a valid number, so wrong input brings one message and not
    // two.
    Roll *roll = line ? onlyRoll(QStringLiteral("ジャンプする")) : nullptr;
    if (!roll)
        return;
    const int last = std::max(0, static_cast<int>(roll->lines().size()) - 1);
    if (*line > last)
        AddMessageLog(QStringLiteral("前ロールの行数より大きい数字を指定しました。\n最後の行を表示します。"));
    roll->showLine(std::min(*line, last));
    roll->selectLine();
    roll->setFocus();
}
