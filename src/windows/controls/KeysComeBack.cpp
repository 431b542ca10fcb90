#include "controls/KeysComeBack.h"

#include <QAbstractButton>
#include <QApplication>
#include <QPointer>
#include <QSlider>

#include <algorithm>

KeysComeBack::KeysComeBack()
{
    qApp->installEventFilter(this);
}

bool KeysComeBack::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::FocusIn) {
        if (const qsizetype place = homes.indexOf(watched); place > 0)
            homes.move(place, 0);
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
    if (window->focusWidget() != &control || homes.contains(&control))
        return;
    const auto home = std::find_if(homes.begin(), homes.end(), [window](const QWidget *box) {
        return box->window() == window && box->isVisible() && box->isEnabled();
    });
    if (home != homes.end())
        (*home)->setFocus(); // a window that the button has opened stays the active one
}
