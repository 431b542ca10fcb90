#include "controls/WheelScrolls.h"

#include <QApplication>
#include <QComboBox>
#include <QSlider>

WheelScrolls::WheelScrolls()
{
    qApp->installEventFilter(this);
}

bool WheelScrolls::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Polish) {
        if (auto *box = qobject_cast<QComboBox *>(watched); box && box->focusPolicy() == Qt::WheelFocus)
            box->setFocusPolicy(Qt::StrongFocus); // else the wheel would bring it the keys
    } else if (event->type() == QEvent::Wheel) {
        const auto *slider = qobject_cast<QSlider *>(watched);
        if (qobject_cast<QComboBox *>(watched) || (slider && !slider->hasFocus())) {
            event->ignore(); // it goes on to the page
            return true;
        }
    }
    return false;
}
