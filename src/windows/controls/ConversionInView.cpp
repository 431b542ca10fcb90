/*
 * Watches the events of the whole application for input method steps, and remembers the object
 * that holds unfinished text. Each step in a text box scrolls its caret into view; a mouse press
 * there commits the text first.
 */
#include "controls/ConversionInView.h"

#include <QApplication>
#include <QInputMethodEvent>
#include <QPlainTextEdit>
#include <QScrollBar>

namespace {

void showCaret(QPlainTextEdit &box)
{
    QScrollBar &rows = *box.verticalScrollBar();
    // The limit at the maximum ends the loop when the caret can't be brought higher.
    while (box.cursorRect().center().y() > box.viewport()->height() && rows.value() < rows.maximum())
        rows.setValue(rows.value() + 1);
    QGuiApplication::inputMethod()->update(Qt::ImCursorRectangle); // its candidates stand there
}

} // namespace

ConversionInView::ConversionInView()
{
    qApp->installEventFilter(this);
}

bool ConversionInView::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::InputMethod) {
        converting = static_cast<QInputMethodEvent *>(event)->preeditString().isEmpty() ? nullptr : watched;
        // The filter runs before the box has handled the event, so the caret is measured later,
        // from the queue.
        if (auto *box = qobject_cast<QPlainTextEdit *>(converting)) // when it has the text
            QMetaObject::invokeMethod(
                box, [box] { showCaret(*box); }, Qt::QueuedConnection);
    } else if (event->type() == QEvent::MouseButtonPress && converting &&
               (watched == converting || watched->parent() == converting)) {
        commitConversion();
    }
    return false;
}

void commitConversion()
{
    QGuiApplication::inputMethod()->commit();
    QGuiApplication::inputMethod()->reset(); // fcitx commits only so
}
