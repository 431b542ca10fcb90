/*
 * Turns keys pressed in an input box into edits of its line, captions, or deletions on the
 * display. press picks the action; F1, F7, F8 and F11 have a function of their own only while an
 * option says so, and otherwise insert their memo text. The actions share the input counts, which
 * change only for a box that countsInput accepts. Counts of a line are taken before it is cut or
 * sent, while its text still stands in the box.
 */
#include "input/FunctionKeys.h"

#include "input/BoxSender.h"
#include "input/CaptionSender.h"
#include "input/ExamDesk.h"
#include "input/Fkey_memo_qa.h"
#include "input/InputOptions.h"
#include "input/UndoneCaption.h"
#include "main/Unit1.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Team.h"
#include "text/Cp932.h"
#include "typing/InputCounts.h"
#include "typing/Kana.h"
#include "typing/LineEdits.h"

#include <QClipboard>
#include <QTextDocumentFragment>

void FunctionKeys::press(InputBox *box, int key, Qt::KeyboardModifiers modifiers)
{
    const bool shift = modifiers.testFlag(Qt::ShiftModifier);
    switch (key) {
    case Qt::Key_Up:
    case Qt::Key_Down:
        // "↑で行頭、↓で行末に移動": the box itself can go no further there.
        if (orvo2e->CheckBox108->isChecked()) {
            const int line = box->textCursor().blockNumber();
            if (key == Qt::Key_Up && line == 0)
                box->setCaret(0);
            else if (key == Qt::Key_Down && line == box->blockCount() - 1)
                box->moveCursor(QTextCursor::End);
        }
        break;
    case Qt::Key_Escape:
        shift ? restore(box) : cut(box);
        break;
    case Qt::Key_F7:
        if (f7Corrects())
            writeCorrection(box, orvo2e->RichEdit2->textCursor().selection().toPlainText());
        else
            insertText(box, key);
        break;
    case Qt::Key_F8:
        f8Brackets() ? bracket(box, shift) : insertText(box, key);
        break;
    case Qt::Key_F9:
        undo(box, shift);
        break;
    case Qt::Key_F11:
        f11Deletes() ? deleteOrClear(box, shift) : insertText(box, key);
        break;
    case Qt::Key_F12:
        sendAfterBlankLine(box);
        break;
    default:
        // F10 and keys without a case of their own end here without effect.
        if (key >= Qt::Key_F1 && key <= Qt::Key_F6)
            insertText(box, key);
    }
}

void FunctionKeys::cut(InputBox *box)
{
    if (!box->text().isEmpty()) {
        // What is typed next belongs to the line that was cut: it is not sent by itself.
        captions.needsEnter = true;
        if (countsInput(box)) {
            ++counts.escapes;
            counts.escapeBytes += byteLength(box->text());
        }
        // The cut leaves the line on the clipboard, which is where restore looks for it.
        box->selectAll();
        box->cut();
        box->takeReading(); // its word is gone
        orvo2e->team->displayLines.InputStartTimeSet = false;
    }
    // This also runs when the box was empty already, so Esc can bring the speaker's name into an
    // empty box.
    if (orvo2e->CheckBox70->isChecked()) // "ESCで消した時も入れる"
        startWithSpeaker(box, true);
}

// Pastes whatever text the clipboard holds, even if it didn't come from Esc. An empty clipboard
// leaves the box alone; otherwise the paste replaces all of it, and one final line break is
// dropped so that no empty line trails.
void FunctionKeys::restore(InputBox *box)
{
    if (QGuiApplication::clipboard()->text().isEmpty())
        return;
    box->selectAll();
    box->paste();
    if (box->text().endsWith(u'\n'))
        box->textCursor().deletePreviousChar();
}

// For F1 the order decides: inserting a reading comes before registering for the exam, and the
// memo text is used only when neither applies. So F1 inserts no memo text in the main box until a
// number is registered.
void FunctionKeys::insertText(InputBox *box, int key)
{
    if (key == Qt::Key_F1 && insertsReadings()) {
        insertReading(box);
        return;
    }
    if (key == Qt::Key_F1 && isMainBox(box) && !exams.isRegistered()) {
        exams.askForNumber(box);
        return;
    }
    // Qt numbers the function keys in sequence, so F1 gives 1, F8 gives 8 and F11 gives 11.
    const std::optional<FkeyText> memo = Ffkey_memo_qa->textOf(key - Qt::Key_F1 + 1);
    if (!memo)
        return;
    // With everything selected, the insertion replaces the line; otherwise the text goes in at the
    // caret.
    if (memo->emptiesBox)
        box->selectAll();
    box->insertPlainText(memo->text);
}

void FunctionKeys::insertReading(InputBox *box)
{
    InputBox::Reading reading = box->takeReading();
    if (reading.text.isEmpty())
        return;
    // Half-width katakana is the common starting form; full width and then hiragana are made from
    // it as the options ask.
    QString text = toHalfWidthKatakana(reading.text);
    if (!orvo2e->RadioButton1->isChecked()) // "半ｶﾀｶﾅ"
        text = ToFullWidth(text);
    if (writesReadingsInHiragana())
        text = ToHiragana(text);
    if (enclosesTypedReadings())
        box->insertPlainText(orvo2e->Edit22->text() + text + orvo2e->Edit23->text());
    else // as ruby, which stands in front of its word
        reading.word.insertText(QStringLiteral("`r%1`s").arg(text));
}

void FunctionKeys::writeCorrection(InputBox *box, const QString &wrongWords)
{
    box->selectAll(); // Ctrl+Z brings back what stood there
    box->insertPlainText(correctionLine(wrongWords, orvo2e->Edit94->text(), orvo2e->Edit95->text()));
    // The right wording goes between the last brackets.
    const qsizetype brackets = box->text().lastIndexOf(QStringLiteral("「」"));
    // If the pair is found at position 10, the caret goes to 11, between the two brackets. Without
    // a pair it stays where the insertion left it.
    if (brackets >= 0)
        box->setCaret(brackets + 1);
}

void FunctionKeys::bracket(InputBox *box, bool otherBrackets)
{
    const QLineEdit *open = otherBrackets ? orvo2e->Edit5 : orvo2e->Edit78;
    const QLineEdit *close = otherBrackets ? orvo2e->Edit7 : orvo2e->Edit79;
    box->setText(bracketed(box->text(), speakerPrefix(), open->text(), close->text()));
}

// Nothing is taken back while the input progress is shown. An empty caption that comes back is
// still a value, so it counts as one undo, of 2 bytes.
void FunctionKeys::undo(InputBox *box, bool appendAtEnd)
{
    if (showsInputProgress())
        return;
    const std::optional<QString> caption = takeBack(*box, appendAtEnd);
    if (caption && countsInput(box)) {
        ++counts.undos;
        counts.undoBytes += countedBytes(*caption);
    }
}

void FunctionKeys::deleteOrClear(const InputBox *box, bool clear)
{
    const int before = countsInput(box) ? orvo2e->stage->text().byteCount() : 0;
    deleteOrClear(clear);
    // Only a shrinking display changes the count: from 120 to 118 bytes adds -2, while growth adds
    // 0.
    if (countsInput(box))
        counts.enterBytes += std::min(0, orvo2e->stage->text().byteCount() - before);
}

void FunctionKeys::deleteOrClear(bool clear)
{
    orvo2e->team->editCommands.give(clear ? EditWord::Cls : EditWord::Del);
}

void FunctionKeys::sendAfterBlankLine(InputBox *box)
{
    // A line that has to be shortened first leaves no blank line on the display either.
    if (!CaptionSender::accepts(BoxSender::firstCaption(box)))
        return;
    if (countsInput(box)) {
        ++counts.enters;
        // The extra 2 is the blank line that goes ahead. A text of 10 bytes that begins its own
        // line adds 10 + 2 + 2 = 14.
        counts.enterBytes += countedBytes(box->text()) + 2;
    }
    captions.SendCaption({});
    if (!exams.sendLine(box))
        return;
    // Reached only when the line was sent. The blank line behind it means that the next caption
    // begins a display line, hence true for the speaker's name.
    if (orvo2e->CheckBox13->isChecked()) { // "F12で後ろにも空行を入れる"
        captions.SendCaption({});
        startWithSpeaker(box, true);
    }
}
