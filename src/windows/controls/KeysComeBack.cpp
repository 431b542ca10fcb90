#include "controls/KeysComeBack.h"

#include <QAbstractButton>
#include <QApplication>
#include <QPointer>
#include <QSlider>

KeysComeBack::KeysComeBack()
{
    qApp->installEventFilter(this);
}

bool KeysComeBack::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::FocusIn) {
        for (QList<QWidget *> &boxes : homes) {
            if (const qsizetype place = boxes.indexOf(watched); place > 0)
                boxes.move(place, 0);
        }
    } else if (event->type() == QEvent::MouseButtonRelease &&
               (qobject_cast<QAbstractButton *>(watched) || qobject_cast<QSlider *>(watched))) {
        const auto afterItsWork = [this, control = QPointer(static_cast<QWidget *>(watched))] {
            if (control)
                takeFrom(*control);
        };
        QMetaObject::invokeMethod(this, afterItsWork, Qt::QueuedConnection);
    }
    return false;
}

void KeysComeBack::takeFrom(const QWidget &control) const
{
    const QWidget *window = control.window();
    if (window->focusWidget() != &control)
        return;
    for (const QList<QWidget *> &boxes : homes) {
        for (QWidget *box : boxes) {
            if (box->window() == window && box->isVisible() && box->isEnabled())
                return box->setFocus(); // a window that the button has opened stays the active one
        }
    }
}
