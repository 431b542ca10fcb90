/*
 * Turns F6 in a roll into corrections that go through the fields and the sender of F_teisei. Plain
 * F6 stores the wrong words, Shift+F6 adds the right ones and sends the pair, and Ctrl+F6 sends
 * one line as both, so that its colour alone changes. Between the first two steps pickedPart
 * remembers whether a part of a line was picked. The roll gets its code and its colour after the
 * sending has succeeded.
 */
#include "prerolls/CorrectionKeys.h"

#include "correction/Teisei.h"
#include "correction/WordCorrections.h"
#include "options/MessageLog.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/CodePalette.h"

#include <QTextBlock>

namespace {

// What the colours in a roll say; they are those of the display codes.

QColor correctedColour()
{
    return colourOf(codeColours()[0]);
}

QColor pickedColour()
{
    return colourOf(codeColours()[1]);
}

QColor recolouredColour()
{
    return colourOf(codeColours()[4]);
}

/// The line as the displays have it.
QTextCursor shownLine(const Roll &roll)
{
    QTextCursor line(roll.textCursor().block());
    // The selection begins behind the mark at the start of the line, so that the mark is not sent
    // as part of the words.
    line.setPosition(line.position() + static_cast<int>(markLength(line.block())));
    line.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
    return line;
}

/// What the key is about: the selection, else the whole line.
QTextCursor meant(const Roll &roll)
{
    const QTextCursor caret = roll.textCursor();
    return caret.hasSelection() ? caret : shownLine(roll);
}

/// "色記号追記": the roll keeps the correction with its colour code, as the displays show it.
void writeCode(QTextCursor &words)
{
    const int colour = WordCorrections::chosenColour();
    if (!Ftemp_mae_qa->CheckBox46->isChecked() || colour == WordCorrection::noColour)
        return;
    const int start = words.selectionStart();
    // With colour 2 the words "abc" become "`2abc`0". Both values go into one arg call, so a "%1"
    // inside the words stays as it is.
    words.insertText(QStringLiteral("`%1%2`0").arg(QString::number(colour), words.selectedText()));
    const int end = words.position();
    // insertText leaves the cursor behind the new text with nothing selected. The callers still
    // have to colour it, so the words are selected again with their codes.
    words.setPosition(start);
    words.setPosition(end, QTextCursor::KeepAnchor);
}

} // namespace

CorrectionKeys::CorrectionKeys(int roll) : number(roll), roll(Ftemp_mae_qa->roll(roll))
{
    this->roll.addKeys([this](int key, Qt::KeyboardModifiers modifiers) { return press(key, modifiers); });
    // A pick made before either option was switched no longer binds the next Shift+F6.
    for (const QCheckBox *option : {Ftemp_mae_qa->CheckBox49, Ftemp_mae_qa->CheckBox25})
        connect(option, &QCheckBox::toggled, this, [this] { pickedPart = false; });
}

bool CorrectionKeys::isOn() const
{
    const TFtemp_mae_qa &options = *Ftemp_mae_qa;
    // "ﾛｰﾙ1確認修正" with "F6訂正送信", "ロール3に表示を残す(F6訂正送信)"
    return number == 1 ? reviewsRoll1() && options.CheckBox49->isChecked() : keepsCaptionsInRoll3();
}

bool CorrectionKeys::press(int key, Qt::KeyboardModifiers modifiers)
{
    // False leaves the key to others; an F6 that is handled here gives true even if its correction
    // could not be sent.
    if (key != Qt::Key_F6 || !isOn())
        return false;
    if (modifiers.testFlag(Qt::ControlModifier))
        recolour();
    else if (modifiers.testFlag(Qt::ShiftModifier))
        correct();
    else
        pick();
    return true;
}

void CorrectionKeys::pick()
{
    const QTextCursor words = meant(roll);
    pickedPart = roll.textCursor().hasSelection();
    F_teisei->Edit1->setText(words.selectedText());
    colourSelection(words, pickedColour());
}

void CorrectionKeys::correct()
{
    QTextCursor words = meant(roll);
    const bool isPart = roll.textCursor().hasSelection();
    // A picked part against a whole line would put the full line in place of a few words. The
    // other way round is allowed.
    if (pickedPart && !isPart)
        return AddMessageLog(
            QStringLiteral("「元文」を範囲選択して指定したのに、「訂正文」で1行全体を指定しようとした。"));
    F_teisei->Edit2->setText(words.selectedText());
    // After a failure the pick and the roll stay as they are, so Shift+F6 can be pressed again.
    if (!F_teisei->corrections->SendCorrection())
        return;
    pickedPart = false;
    writeCode(words);
    colourSelection(words, correctedColour());
    // The cursor in words is a copy, so the roll has to be given the selection with its new codes.
    if (isPart)
        roll.setTextCursor(words);
}

/// The line stays as it is, but the audience sees it in colour.
void CorrectionKeys::recolour()
{
    QTextCursor line = shownLine(roll);
    F_teisei->Edit1->setText(line.selectedText());
    F_teisei->Edit2->setText(line.selectedText());
    if (!F_teisei->corrections->SendCorrection())
        return;
    pickedPart = false;
    writeCode(line);
    colourSelection(line, recolouredColour());
    roll.moveCaret(goToNextLine);
}
