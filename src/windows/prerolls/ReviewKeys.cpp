/*
 * Gives the rolls of the review window their extra keys. Each handler first asks whether its
 * option is on and returns true only for a key that it has used up, so the others keep their usual
 * effect. In roll 1, keys unmark a line, add punctuation or take words into the list in roll 3. In
 * roll 3, the selected words can go into a correction notice or to the ruby page, both of which
 * end with the focus in the box where the operator goes on typing.
 */
#include "prerolls/ReviewKeys.h"

#include "controls/Messages.h"
#include "input/FunctionKeys.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/CodePalette.h"
#include "stage/StageOptions.h"
#include "text/Cp932.h"

#include <QTextBlock>
#include <QTextDocumentFragment>

namespace {

/// The line looks as if it had never been sent.
void unmark(const Roll &roll)
{
    QTextCursor line = selectedLine(roll.textCursor());
    colourSelection(line, {});
    // The sent mark is a character in the text of roll 1 only; for roll 3 it is enough to remove
    // the colour.
    if (&roll != Ftemp_mae_qa->RichEdit1 || !marksSentLines() || !line.selectedText().startsWith(u'■'))
        return;
    // Setting the position also drops the selection. Without this, deleteChar() would delete the
    // whole selected line instead of the mark alone.
    line.setPosition(line.block().position());
    line.deleteChar();
}

void addToLine(const Roll &roll, const QString &text)
{
    // This is a copy of the roll's cursor, so the text goes to the end of the line wherever in it
    // the caret stands.
    QTextCursor end = roll.textCursor();
    end.movePosition(QTextCursor::EndOfBlock);
    end.setKeepPositionOnInsert(true);
    end.insertText(text);
}

/// Where the roll is read, some lines below and above the caret stay in view.
void keepInView(Roll &roll, int key)
{
    // The roll scrolls one line along with the caret, except near the edge that the caret comes
    // from. With 100 lines, Up scrolls only while the caret's line is below 95.
    if (key == Qt::Key_Down && roll.lineOfCaret() > 3)
        roll.scrollLines(1);
    else if (key == Qt::Key_Up && roll.lineOfCaret() < roll.blockCount() - 5)
        roll.scrollLines(-1);
}

bool pressInSpeech(int key, Qt::KeyboardModifiers modifiers)
{
    Roll &roll = *Ftemp_mae_qa->RichEdit1;
    if (!reviewsRoll1())
        return false;
    const bool control = modifiers.testFlag(Qt::ControlModifier);
    if (key == Qt::Key_Escape)
        unmark(roll);
    else if (control && key == Qt::Key_Comma)
        addToLine(roll, QStringLiteral("、"));
    else if (control && key == Qt::Key_Period)
        addToLine(roll, QStringLiteral("。"));
    else {
        // The key counts as unused, so the caret still moves; the scrolling only comes on top.
        keepInView(roll, key);
        return false;
    }
    return true;
}

/// A notice to the audience about the selected words, for the operator to complete.
void announceCorrection(const QString &selected)
{
    // The limit is in bytes, not characters, and line breaks are removed after the cut, so the
    // result may be shorter.
    const QString words = leftBytes(selected, 253).remove(u'\n');
    InputBox *box = nullptr;
    // The sub input window goes first when it is in view, then the main window if its input panel
    // isn't hidden. The page is switched before the box gets the focus, so that the operator sees
    // where the notice is written.
    if (Fsub_input_qa->isVisible()) {
        Fsub_input_qa->PageControl1->setCurrentWidget(Fsub_input_qa->TabSheet1);
        box = Fsub_input_qa->RichEdit1;
    } else if (orvo2e->isVisible() && !orvo2e->Panel1->isHidden()) {
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
        box = orvo2e->RichEdit1;
    } else {
        return showMessage(QStringLiteral("入力部かサブ入力ウィンドのどちらかを表示してください。"));
    }
    FunctionKeys::writeCorrection(box, words);
    box->activateWindow();
    box->setFocus();
}

/// The ruby page asks for the reading of the selected words.
void askForReading(const QString &selected)
{
    if (selected.isEmpty())
        return showMessage(
            QStringLiteral("範囲選択してください。\n選択部分を「ルビ送信」の「元文」にコピーします。"));
    Fsub_input_qa->PageControl1->setCurrentWidget(Fsub_input_qa->TabSheet3);
    // A window that is already open keeps its size and state; only a hidden one is shown anew.
    if (Fsub_input_qa->isHidden())
        Fsub_input_qa->showNormal();
    // "読みを( )で囲って表示", "ルビを送受信する。"
    if (!showsReadingsInBrackets())
        orvo2e->CheckBox46->setChecked(true);
    // The words fill the first field, and the focus goes to the second with its old contents
    // selected, so typing the reading replaces them.
    Fsub_input_qa->Edit1->setText(selected);
    Fsub_input_qa->activateWindow();
    Fsub_input_qa->Edit2->setFocus();
    Fsub_input_qa->Edit2->selectAll();
}

bool pressInCaptions(int key)
{
    const Roll &roll = *Ftemp_mae_qa->RichEdit3;
    if (!keepsCaptionsInRoll3())
        return false;
    // Taken as plain text, a selection over several lines has ordinary line breaks, which
    // announceCorrection() removes. selectedText() would give Unicode paragraph separators
    // instead.
    const QString selected = roll.textCursor().selection().toPlainText();
    if (key == Qt::Key_Escape)
        unmark(roll);
    else if (key == Qt::Key_F7 && f7Corrects())
        announceCorrection(selected);
    else if (key == Qt::Key_F5 && f5ChoosesForRuby())
        askForReading(selected);
    else
        return false;
    return true;
}

} // namespace

void addReviewKeys()
{
    Ftemp_mae_qa->RichEdit1->addKeys(pressInSpeech);
    Ftemp_mae_qa->RichEdit3->addKeys([](int key, Qt::KeyboardModifiers) { return pressInCaptions(key); });
}

// F6 works only while roll 3 holds the word list, the captions' keys only while it holds captions,
// so both can be installed on the same window.
void addWordKey()
{
    Ftemp_mae_qa->RichEdit1->addKeys([](int key, Qt::KeyboardModifiers) {
        if (key != Qt::Key_F6 || !roll3HoldsWordList())
            return false;
        const QTextCursor caret = Ftemp_mae_qa->RichEdit1->textCursor();
        // Without a selection, the whole line under the caret is taken.
        const QTextCursor words = caret.hasSelection() ? caret : selectedLine(caret);
        Ftemp_mae_qa->RichEdit3->addLines({words.selectedText()});
        // The colour shows in roll 1 which words are already in the list.
        colourSelection(words, colourOf(codeColours()[0]));
        return true;
    });
}
