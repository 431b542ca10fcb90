/*
 * Gives text boxes Ctrl keys that move the caret or cut, while an option is ticked. A CaretKeys
 * object filters the key presses of its boxes and leaves the work to moveCaret. shareCaretKeys
 * takes the keys that both sides use away from the actions of the main window meanwhile.
 */
#include "input/CaretKeys.h"

#include "correction/PaletteOptions.h"
#include "main/Unit1.h"
#include "prerolls/RollOptions.h"

#include <QKeyEvent>

bool moveCaret(QPlainTextEdit &box, int key, QTextCursor::MoveOperation start, QTextCursor::MoveOperation end)
{
    switch (key) {
    case Qt::Key_A:
        box.moveCursor(start);
        return true;
    case Qt::Key_E:
        box.moveCursor(end);
        return true;
    case Qt::Key_B:
        box.moveCursor(QTextCursor::PreviousCharacter);
        return true;
    case Qt::Key_F:
        box.moveCursor(QTextCursor::NextCharacter);
        return true;
    case Qt::Key_K:
        // What is cut goes to the clipboard. With the caret at the end already nothing is
        // selected, and the clipboard keeps its content.
        box.moveCursor(end, QTextCursor::KeepAnchor);
        box.cut();
        return true;
    default:
        return false;
    }
}

void shareCaretKeys()
{
    const bool moveCarets = paletteHasCaretKeys() || rollsHaveCaretKeys();
    const std::pair<QAction *, Qt::Key> windowKeys[] = {
        {orvo2e->hkey_fkeymemo, Qt::Key_F},
        {orvo2e->hkeyslidee1, Qt::Key_E},
        {orvo2e->hkeyslidee2, Qt::Key_B},
        {orvo2e->hkeykaraoke1, Qt::Key_K},
    };
    // An action's shortcut would catch the key before the box sees it; an empty sequence removes
    // the shortcut.
    for (const auto &[action, key] : windowKeys)
        action->setShortcut(moveCarets ? QKeySequence() : QKeySequence(Qt::CTRL | key));
}

CaretKeys::CaretKeys(const QCheckBox *option, const QList<QPlainTextEdit *> &boxes) : option(option)
{
    connect(option, &QCheckBox::toggled, this, &shareCaretKeys);
    for (QPlainTextEdit *box : boxes)
        box->installEventFilter(this);
}

bool CaretKeys::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::KeyPress || !option->isChecked())
        return false;
    const auto *pressed = static_cast<QKeyEvent *>(event);
    // Ctrl must be the only modifier, so Ctrl+Shift+E stays with the box. The cast holds because
    // the constructor installs the filter on QPlainTextEdit boxes only.
    return pressed->modifiers() == Qt::ControlModifier &&
           moveCaret(static_cast<QPlainTextEdit &>(*watched), pressed->key(), QTextCursor::Start,
                     QTextCursor::End);
}
