/*
 * Filters the key presses and mouse releases of the whole application, and swallows those that
 * would paste from a clipboard without any formats.
 */
#include "controls/EmptyPaste.h"

#include <QApplication>
#include <QClipboard>
#include <QKeyEvent>
#include <QMimeData>

static bool offersNothing(QClipboard::Mode mode)
{
    const QMimeData *data = QGuiApplication::clipboard()->mimeData(mode);
    // Null data doesn't count as empty here; such a paste goes on to the box.
    return data != nullptr && data->formats().isEmpty();
}

EmptyPaste::EmptyPaste()
{
    qApp->installEventFilter(this);
}

bool EmptyPaste::eventFilter(QObject * /*watched*/, QEvent *event)
{
    switch (event->type()) {
    case QEvent::KeyPress: {
        const auto *key = static_cast<QKeyEvent *>(event);
        // With Ctrl and Shift together the selection is looked at, not the clipboard.
        const bool fromSelection = key->modifiers() == (Qt::ControlModifier | Qt::ShiftModifier);
        return key->matches(QKeySequence::Paste) &&
               offersNothing(fromSelection ? QClipboard::Selection : QClipboard::Clipboard);
    }
    case QEvent::MouseButtonRelease:
        return static_cast<QMouseEvent *>(event)->button() == Qt::MiddleButton &&
               offersNothing(QClipboard::Selection);
    default:
        return false;
    }
}
