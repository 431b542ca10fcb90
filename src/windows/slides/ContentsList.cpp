/*
 * A read-only list of pages in which one whole line is marked. Keys, clicks and a lone Shift or
 * Ctrl all end in choose or goTo: choose announces the page and moves on, goTo marks a line and
 * announces the mark. mark alone moves silently, so filling the list from the program emits
 * nothing. While the list has the focus it filters the application's events to tell a lone Shift
 * or Ctrl from a shortcut.
 */
#include "slides/ContentsList.h"

#include "platform/KeyRepeats.h"

#include <QApplication>
#include <QKeyEvent>
#include <QTextBlock>

#include <algorithm>

ContentsList::ContentsList(QWidget *parent) : Roll(parent)
{
    setReadOnly(true);
    setLineWrapMode(NoWrap);
    addKeys([this](int key, Qt::KeyboardModifiers modifiers) { return press(key, modifiers); });
    connect(this, &Roll::keyReleased, this, [this](int key) {
        // The choice falls on release, when it is certain that no other key joined in. The test
        // for 0 is needed because heldAlone is 0 while nothing is held.
        if (key == std::exchange(heldAlone, 0) && key != 0)
            choose();
    });
}

void ContentsList::list(const SlideRoll &roll, bool wholeLines)
{
    list(roll.contents(wholeLines), roll.current());
}

void ContentsList::list(const QStringList &contents, int marked)
{
    setLines(contents);
    mark(std::max(0, marked));
}

void ContentsList::mark(int line)
{
    moveCaret([line](QTextCursor &caret) {
        const QTextDocument &text = *caret.document();
        caret.setPosition(text.findBlockByNumber(std::clamp(line, 0, text.blockCount() - 1)).position());
    });
    selectLine();
}

void ContentsList::goTo(int line)
{
    mark(line);
    emit marked(lineOfCaret());
}

void ContentsList::choose()
{
    // Read before the signal, since a receiver may move the mark. On the last of 5 lines, page 4
    // is announced and the mark stays at 4.
    const int line = lineOfCaret();
    emit pageChosen(line);
    goTo(line + 1);
}

bool ContentsList::chooses(int key) const
{
    // Home, End and the page keys choose as well instead of moving the mark.
    static const QList<int> choosing{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Delete, Qt::Key_Backspace,
                                     Qt::Key_Home,   Qt::Key_End,   Qt::Key_PageUp, Qt::Key_PageDown};
    return key == Qt::Key_F1 || (!onlyF1 && choosing.contains(key));
}

/// Keys that repeat elsewhere send a page here.
void ContentsList::keyPressEvent(QKeyEvent *event)
{
    if (!KeyRepeats::isRepeat(*event) || !chooses(event->key()))
        Roll::keyPressEvent(event);
}

bool ContentsList::press(int key, Qt::KeyboardModifiers modifiers)
{
    if (chooses(key))
        choose();
    else if (key == Qt::Key_Down || key == Qt::Key_Up)
        goTo(lineOfCaret() + (key == Qt::Key_Down ? 1 : -1));
    else
        return !modifiers.testFlag(onlyF1 ? Qt::ControlModifier : Qt::AltModifier);
    return true;
}

void ContentsList::mouseReleaseEvent(QMouseEvent *event)
{
    Roll::mouseReleaseEvent(event);
    goTo(lineOfCaret());
}

void ContentsList::focusInEvent(QFocusEvent *event)
{
    Roll::focusInEvent(event);
    heldAlone = 0;
    qApp->installEventFilter(this); // a shortcut never comes here as a key
}

void ContentsList::focusOutEvent(QFocusEvent *event)
{
    Roll::focusOutEvent(event);
    heldAlone = 0;
    qApp->removeEventFilter(this);
}

/// Tab leads to the next list that can be seen, and nowhere else: a slip to it must not take the keys from
/// whoever presses them without looking.
bool ContentsList::focusNextPrevChild(bool next)
{
    if (onlyF1)
        return Roll::focusNextPrevChild(next);
    QWidget *list = this;
    // The focus chain is a ring, so without another visible list the search comes back to this one
    // and the focus stays.
    do {
        list = next ? list->nextInFocusChain() : list->previousInFocusChain();
    } while (list != this && !(qobject_cast<ContentsList *>(list) && list->isVisible()));
    list->setFocus(Qt::TabFocusReason);
    return true;
}

bool ContentsList::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::ShortcutOverride) {
        const auto &press = static_cast<const QKeyEvent &>(*event);
        // A modifier's own flag may be set in its event, so it is masked out. With Ctrl+C, the C
        // sets heldAlone to 0, and releasing Ctrl then chooses nothing.
        const bool isAlone = (press.key() == Qt::Key_Shift && !(press.modifiers() & ~Qt::ShiftModifier)) ||
                             (press.key() == Qt::Key_Control && !(press.modifiers() & ~Qt::ControlModifier));
        heldAlone = isAlone && !onlyF1 ? press.key() : 0;
    }
    return Roll::eventFilter(watched, event);
}
