/*
 * Gives a roll three function keys that write script marks at its caret: around the selected text,
 * or at the end or the beginning of the line. The handler answers true for these keys and false
 * for others.
 */
#include "slides/ScriptKeys.h"

#include "controls/Roll.h"
#include "options/MessageLog.h"

namespace {

/// The caret waits where the reading belongs.
void markForReading(Roll &roll)
{
    QTextCursor caret = roll.textCursor();
    const QString text = caret.selectedText();
    // selectedText() has this character in place of a line break.
    if (text.contains(QChar::ParagraphSeparator))
        return AddMessageLog(QStringLiteral("行を超えて指定はできません。"));
    if (text.isEmpty())
        return;
    // Replaces the selection: 今日 becomes ^今日[], and one step back puts the caret between the
    // brackets.
    caret.insertText(u'^' + text + QStringLiteral("[]"));
    caret.movePosition(QTextCursor::PreviousCharacter);
    roll.setTextCursor(caret);
}

void writeAt(Roll &roll, QTextCursor::MoveOperation place, const QString &mark)
{
    // This is a copy, so the roll's own caret moves only with setTextCursor().
    QTextCursor caret = roll.textCursor();
    caret.movePosition(place);
    caret.insertText(mark);
    roll.setTextCursor(caret);
}

} // namespace

void addScriptKeys(Roll &roll)
{
    roll.addKeys([&roll](int key, Qt::KeyboardModifiers) {
        if (key == Qt::Key_F2)
            markForReading(roll);
        else if (key == Qt::Key_F3)
            writeAt(roll, QTextCursor::EndOfBlock, QStringLiteral(",ルビ"));
        else if (key == Qt::Key_F4)
            writeAt(roll, QTextCursor::StartOfBlock, QStringLiteral("<-★"));
        else
            return false;
        return true;
    });
}
