/*
 * Two dialogs and a row of buttons act on whichever roll a callback in Controls names at that
 * moment. Finding, replacing, jumping and numbering each ask for it anew and give up without a
 * word when it is null. Finding leaves its hit as the selection of the roll, and replacing works
 * on that selection, so the roll itself carries the state from one to the other. Line numbers are
 * worked out on a list of strings and then written back as changes to the starts of the lines.
 */
#include "controls/RollSearch.h"

#include "controls/Roll.h"
#include "options/MessageLog.h"
#include "prerolls/LineNumbers.h"

#include <QCoreApplication>
#include <QKeyEvent>
#include <QPushButton>
#include <QTextBlock>

#include <algorithm>

namespace {

/// The line in the jump box, from 0.
std::optional<int> lineIn(QLineEdit &box)
{
    const QString text = box.text();
    const auto notDigit =
        std::find_if(text.begin(), text.end(), [](QChar each) { return each < u'0' || each > u'9'; });
    // Once the first two tests are passed only digits are left. They are compared as a double
    // because they may be too many for an int: 99999999999 is cut to 1e9 and gives 999999999,
    // which jump then limits to the last line.
    if (text.isEmpty())
        AddMessageLog(QStringLiteral("空白です。"));
    else if (notDigit != text.end())
        AddMessageLog(notDigit->unicode() < 0x80 ? QStringLiteral("半角英字が入っています。")
                                                 : QStringLiteral("全角文字が入っています。"));
    else if (text.toDouble() < 1)
        AddMessageLog(QStringLiteral("１行以降を指定してください。"));
    else
        return static_cast<int>(std::min(text.toDouble(), 1e9)) - 1;
    // Only empty or unreadable input is replaced by 1. A 0 stays in the box.
    if (text.isEmpty() || notDigit != text.end())
        box.setText(QStringLiteral("1"));
    return std::nullopt;
}

/// Only the starts of the lines differ: what follows keeps its colours.
void changeStarts(Roll &roll, const QStringList &lines)
{
    QTextCursor line(roll.document());
    // One edit block, so that a single undo takes back the change in all lines.
    line.beginEditBlock();
    for (const QString &text : lines) {
        const QString old = line.block().text();
        // Each new text has to be the end of the old one or to end with it. When "12 abc" becomes
        // "abc", the first 6 - 3 = 3 characters are selected here, and the insertion below
        // replaces them with nothing.
        if (old.endsWith(text))
            line.movePosition(QTextCursor::NextCharacter, QTextCursor::KeepAnchor,
                              static_cast<int>(old.size() - text.size()));
        // When "abc" becomes "12 abc", nothing is selected and the first 6 - 3 = 3 characters go
        // in before the old text. Equal texts insert nothing.
        line.insertText(text.first(std::max<qsizetype>(0, text.size() - old.size())));
        // The cursor moves on one block per text, so the list must match the lines of the roll in
        // number and order.
        line.movePosition(QTextCursor::NextBlock);
    }
    line.endEditBlock();
}

} // namespace

RollSearch::RollSearch(const Controls &controls)
    : controls(controls),
      finding(SearchDialog::Kind::Find, controls.window),
      replacing(SearchDialog::Kind::Replace, controls.window)
{
    connect(controls.find, &QPushButton::clicked, this, [this] { open(finding, 0); });
    connect(controls.replace, &QPushButton::clicked, this, [this] { open(replacing, 40); });
    for (SearchDialog *dialog : {&finding, &replacing}) {
        // Each dialog searches with its own words and options, hence the captured pointer.
        connect(dialog, &SearchDialog::findNext, this, [this, dialog] { find(*dialog); });
        dialog->installEventFilter(this);
    }
    connect(&replacing, &SearchDialog::replaceNext, this, &RollSearch::replace);
    connect(&replacing, &SearchDialog::replaceAll, this, &RollSearch::replaceAll);
    connect(controls.jump, &QPushButton::clicked, this, &RollSearch::jump);
    connect(controls.addNumbers, &QPushButton::clicked, this, &RollSearch::addNumbers);
    connect(controls.removeNumbers, &QPushButton::clicked, this, &RollSearch::removeNumbers);
}

/// Enter stays with the dialog and finds the next place: in the roll it would replace the words that were
/// found. A function key is meant for the roll, which then keeps the keys.
bool RollSearch::eventFilter(QObject * /*dialog*/, QEvent *event)
{
    // There is no roll to pass keys to until a search has found something.
    if (event->type() != QEvent::KeyPress || !searched || !searched->isVisible())
        return false;
    const int key = static_cast<QKeyEvent *>(event)->key();
    if (key < Qt::Key_F1 || key > Qt::Key_F12)
        return false;
    searched->activateWindow();
    searched->setFocus();
    QCoreApplication::sendEvent(searched, event);
    return true;
}

void RollSearch::open(SearchDialog &dialog, int above)
{
    const QPoint place = controls.window->pos() + controls.place();
    // Near the upper edge of the screen the dialog stops at 0: from y = 30, a dialog that should
    // stand 40 higher would otherwise begin at -10.
    dialog.move(place.x(), std::max(0, place.y() - above));
    dialog.show();
    dialog.raise();
    dialog.activateWindow();
}

void RollSearch::find(const SearchDialog &dialog)
{
    Roll *roll = controls.roll(QStringLiteral("検索する"));
    if (!roll || dialog.words().isEmpty())
        return;
    // The search starts at the end of the selection, or at its beginning when it goes upwards, so
    // that repeated calls walk from hit to hit. It doesn't wrap around: a null cursor means that
    // nothing follows in this direction.
    const QTextCursor found = roll->document()->find(dialog.words(), roll->textCursor(), dialog.options());
    if (found.isNull())
        return AddMessageLog(controls.name() + QStringLiteral("検索が終わりました。"));
    // Remembered for eventFilter, which sends function keys to this roll while the dialog is still
    // the active window.
    searched = roll;
    roll->setTextCursor(found);
    roll->setFocus();
}

void RollSearch::replace()
{
    Roll *roll = controls.roll(QStringLiteral("置換する"));
    if (!roll)
        return;
    if (!roll->textCursor().hasSelection())
        return AddMessageLog(QStringLiteral("置換する文字列が見つかっていません。\n\n"
                                            "まず「次を検索」ボタンを押してください。\n"
                                            "検索は、下に向かって行います。\n"
                                            "カーソルが前ロールの最後にあると検索できません。"));
    // The insertion takes the place of the selection and leaves the caret behind the new text.
    // From there the next hit is selected, ready for the next call.
    roll->textCursor().insertText(replacing.replacement());
    find(replacing);
}

void RollSearch::replaceAll()
{
    Roll *roll = controls.roll(QStringLiteral("置換する"));
    if (!roll || replacing.words().isEmpty())
        return;
    // The loop below starts at the top, so it has to run downwards whatever the dialog says.
    const QTextDocument::FindFlags options = replacing.options().setFlag(QTextDocument::FindBackward, false);
    QTextCursor all(roll->document());
    all.beginEditBlock();
    QTextCursor found = all;
    // After each insertion the cursor stands behind the new text and the search goes on from
    // there. Replacing "a" with "aa" therefore comes to an end.
    while (!(found = roll->document()->find(replacing.words(), found, options)).isNull())
        found.insertText(replacing.replacement());
    all.endEditBlock();
    roll->setFocus();
    AddMessageLog(QStringLiteral("前ロール全体を置き換えました。"));
}

void RollSearch::jump()
{
    const std::optional<int> line = lineIn(*controls.line);
    // The roll is asked for only when the number is usable, so bad input leads to just one notice.
    Roll *roll = line ? controls.roll(QStringLiteral("ジャンプする")) : nullptr;
    if (!roll)
        return;
    // Counted from 0, and 0 for a roll without lines. With 10 lines, an entry of 25 arrives as 24
    // and is cut to 9.
    const int last = std::max(0, static_cast<int>(roll->lines().size()) - 1);
    if (*line > last)
        AddMessageLog(QStringLiteral("前ロールの行数より大きい数字を指定しました。\n最後の行を表示します。"));
    // This order matters: showLine brings the caret to the line, and selectLine selects the line
    // where the caret is.
    roll->showLine(std::min(*line, last));
    roll->selectLine();
    roll->setFocus();
}

void RollSearch::addNumbers()
{
    if (!controls.confirmsNumbers())
        return;
    Roll *roll = controls.rollToNumber(QStringLiteral("追加"));
    if (!roll)
        return;
    const QStringList lines = roll->lines();
    // Checked before anything is changed, so a roll that is too long stays as it is.
    if (lines.size() > mostNumberedLines)
        return AddMessageLog(
            QStringLiteral("%1行より長い前ロールには行番号を追加できません。").arg(mostNumberedLines));
    changeStarts(*roll, withLineNumbers(lines));
    roll->setFocus();
}

void RollSearch::removeNumbers()
{
    Roll *roll = controls.rollToNumber(QStringLiteral("削除"));
    if (!roll)
        return;
    const bool marksFailures = controls.marksFailures->isChecked();
    // The same check box decides what is written into lines that failed and, below, which notice
    // explains it.
    const UnnumberedLines result = withoutLineNumbers(roll->lines(), marksFailures);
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
    roll->setFocus();
}
