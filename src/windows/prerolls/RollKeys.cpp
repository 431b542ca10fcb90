/*
 * Turns function keys in a roll into captions, telops, pictures or changes of the display. F1 runs
 * through sendLineAtCaret: sendFromRoll takes the text at the caret, and sendLine chooses the way
 * out by roll number and ticked options. The answer of sendLine goes back through sendFromRoll, so
 * that a refused text can stay in its roll. Options are read anew at each key press, so a changed
 * tick counts from the next key on.
 */
#include "prerolls/RollKeys.h"

#include "input/CaretKeys.h"
#include "input/FunctionKeys.h"
#include "input/Input.h"
#include "input/InputOptions.h"
#include "input/UndoneCaption.h"
#include "main/Unit1.h"
#include "operators/TickerLines.h"
#include "prerolls/BlockDisplay.h"
#include "prerolls/DisplayCommands.h"
#include "prerolls/RollCaptions.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "prerolls/RollTelop.h"
#include "prerolls/Temp_mae_qa.h"
#include "records/RecordOptions.h"
#include "stage/CodePalette.h"
#include "team/Team.h"

#include <QClipboard>
#include <QTextBlock>

namespace {

/// "ﾛｰﾙ1確認修正": the lines of roll 1 show whether they were sent.
bool isReviewed(int roll)
{
    return roll == 1 && reviewsRoll1();
}

// Collected once per call from the window's present state. Text in Edit1 that is no number gives
// an advance of 0.
RollSending sendingOf(int roll)
{
    const TFtemp_mae_qa &options = *Ftemp_mae_qa;
    RollSending how{
        .onlyBeforeCaret = rollSendsOnlyBeforeCaret(),
        .deletesSent = options.CheckBox2->isChecked(),       // "送った部分は消す。"
        .keepsInLineAbove = options.CheckBox22->isChecked(), // "消文を前行に追加"
        .advance = options.Edit1->text().toInt(),            // "進める桁数"
        .mark = sentMark(roll),
    };
    if (isReviewed(roll))
        how.colour = colourOf(codeColours()[0]);
    return how;
}

bool sendLine(int roll, const QString &line)
{
    if (hasTickerSettings(line) && !checkTelopOptions(roll)) // the audience would read the numbers
        return false;
    // The order decides when several options are ticked: telop comes before pictures, and in roll
    // 3 the desktop cover before the page. Only a line that none of them claims becomes a caption,
    // and only there can the sending itself report a refusal.
    if (isTelopRoll(roll))
        showTelop(line);
    else if (roll == 2 && Ftemp_mae_qa->CheckBox14->isChecked()) // "背景画を送信": "画を送信"
        sendBackground(line);
    else if (roll == 3 && Ftemp_mae_qa->CheckBox15->isChecked()) // "ﾃﾞｽｸﾄｯﾌﾟのｶﾊﾞｰを送信": "画を送信"
        sendPictureCover(line);
    else if (roll == 3 && Ftemp_mae_qa->CheckBox16->isChecked()) // "html(URL)送信"
        sendPageCover(line);
    else
        return SendTemplateLine(line);
    return true;
}

/// "入力開始時刻を説明ページに記録"
void noteStartTime()
{
    if (recordsStartTimes())
        orvo2e->team->displayLines.InputStartTime = QTime::currentTime();
}

void announceLine(const Roll &roll)
{
    InputBox *box = orvo2e->RichEdit1;
    {
        // Blocks the signals just for setText; they are back on before the text is selected.
        const QSignalBlocker shownOnly(box); // an automatic Enter would send it
        box->setText(roll.lineAt(roll.lineOfCaret()));
    }
    box->selectAll();
    orvo2e->input->UpdateMonitorLine(0);
}

void undoInto(Roll &roll, const RollSending &how)
{
    const std::optional<QString> caption = undoOrTell(roll);
    // The input box is emptied even if there was no caption to take back.
    orvo2e->RichEdit1->setText({});
    if (caption)
        roll.moveCaret([&](QTextCursor &caret) { returnToRoll(caret, how, *caption); });
}

} // namespace

QString sentMark(int roll)
{
    // All three conditions are needed: a roll that shows telops gets no mark, even when it is
    // under review.
    const bool marks = isReviewed(roll) && marksSentLines() && !isTelopRoll(roll);
    return marks ? QStringLiteral("■") : QString();
}

void addSendingKeys(int number)
{
    Roll &roll = Ftemp_mae_qa->roll(number);
    // True means that the key is used up. F9 and F12 return it in a telop roll too, where they do
    // nothing, so the key does not reach the editor there.
    roll.addKeys([&roll, number](int key, Qt::KeyboardModifiers modifiers) {
        const bool shift = modifiers.testFlag(Qt::ShiftModifier);
        switch (key) {
        case Qt::Key_F1:
            // Shift adds the full stop only in a reviewed roll 1 that shows no telops; elsewhere
            // Shift+F1 acts as F1.
            sendLineAtCaret(number, shift && isReviewed(number) && !isTelopRoll(number));
            return true;
        case Qt::Key_F2:
            announceLine(roll);
            return true;
        case Qt::Key_F9:
            if (!isTelopRoll(number))
                undoInto(roll, sendingOf(number));
            return true;
        case Qt::Key_F11:
            if (f11Deletes())
                FunctionKeys::deleteOrClear(shift);
            return true;
        case Qt::Key_F12:
            if (isTelopRoll(number))
                return true;
            noteStartTime();
            sendRollCaption({});
            return true;
        default:
            return false;
        }
    });
}

bool sendLineAtCaret(int number, bool withFullStop)
{
    Roll &roll = Ftemp_mae_qa->roll(number);
    roll.setFocus();
    // Sending by blocks replaces the whole path below, so neither the full stop nor the empty line
    // applies to it.
    if (number == 1 && sendsBlocks())
        return sendBlockAtCaret(roll);

    const bool addsEmptyLine = withFullStop || Ftemp_mae_qa->CheckBox24->isChecked(); // "文＋空行"
    bool accepted = false;
    roll.moveCaret([&](QTextCursor &caret) {
        accepted = sendFromRoll(caret, sendingOf(number), [&](const QString &text) {
            noteStartTime();
            // The full stop goes only into what is sent: "今日は" leaves as "今日は。", while the text
            // passed in stays as it was.
            if (!sendLine(number, withFullStop ? text + u'。' : text))
                return false;
            // The empty caption follows only an accepted line that had text; an empty line is one
            // already. Its own result is ignored, because the line itself has gone out.
            if (addsEmptyLine && !text.isEmpty())
                sendRollCaption({});
            return true;
        });
    });
    orvo2e->input->UpdateMonitorLine(0); // the team sees again what is being typed here
    return accepted;
}

void addEditorKeys(int number)
{
    Roll &roll = Ftemp_mae_qa->roll(number);
    roll.addKeys([&roll](int key, Qt::KeyboardModifiers modifiers) {
        // The modifiers must be exactly Ctrl, so Ctrl+Shift combinations keep their usual meaning
        // in the editor.
        return rollsHaveCaretKeys() && modifiers == Qt::ControlModifier &&
               moveCaret(roll, key, QTextCursor::StartOfBlock, QTextCursor::EndOfBlock);
    });
}
