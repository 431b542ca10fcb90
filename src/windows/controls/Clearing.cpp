/*
 * Clears a box from its start up to a marked end, as a step that can be undone. The mark is a
 * cursor that holds its place while text is added behind it.
 */
#include "controls/Clearing.h"

#include "controls/Messages.h"

#include <QPlainTextEdit>

namespace {

/// It stays where it is when lines are added.
QTextCursor endOf(const QPlainTextEdit &box)
{
    QTextCursor end(box.document());
    end.movePosition(QTextCursor::End);
    end.setKeepPositionOnInsert(true);
    return end;
}

void clearUpTo(QPlainTextEdit &box, const QTextCursor &end)
{
    QTextCursor old(box.document());
    old.setPosition(end.position());
    // If lines came after the mark, this takes the line break too, so no empty row stays on top.
    // Without a next block the cursor doesn't move.
    if (!old.atBlockStart())
        old.movePosition(QTextCursor::NextBlock);
    old.movePosition(QTextCursor::Start, QTextCursor::KeepAnchor);
    old.removeSelectedText();
    box.setCurrentCharFormat({}); // else new text would look like the old
    box.document()->setModified(!box.document()->isEmpty());
}

} // namespace

void clearUndoably(QPlainTextEdit &box)
{
    clearUpTo(box, endOf(box));
}

bool askToClear(QPlainTextEdit &box, const QString &question)
{
    const QTextCursor end = endOf(box);
    if (!askYesNo(question))
        return false;
    clearUpTo(box, end);
    return true;
}
