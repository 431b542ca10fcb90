#include "controls/ActsOnce.h"

#include "controls/InputBox.h"

#include <QApplication>
#include <QDialog>
#include <QKeyEvent>
#include <QPushButton>

namespace {

bool isEditor(const QObject *box)
{
    return qobject_cast<const QPlainTextEdit *>(box) && !qobject_cast<const InputBox *>(box);
}

bool isCommand(int key, const QObject *receiver)
{
    if (key == Qt::Key_Return || key == Qt::Key_Enter)
        return !isEditor(receiver); // where it begins a line, it is a letter like others
    return key == Qt::Key_Escape || (key >= Qt::Key_F1 && key <= Qt::Key_F12 && key != Qt::Key_F11);
}

} // namespace

ActsOnce::ActsOnce()
{
    qApp->installEventFilter(this);
}

bool ActsOnce::eventFilter(QObject *watched, QEvent *event)
{
    if (!watched->isWidgetType()) // the desktop gives each key to the window first
        return false;
    switch (event->type()) {
    case QEvent::KeyPress: {
        const auto *key = static_cast<QKeyEvent *>(event);
        const bool pressesButton = key->key() == Qt::Key_Space && qobject_cast<QAbstractButton *>(watched);
        return KeyRepeats::isRepeat(*key) && (isCommand(key->key(), watched) || pressesButton);
    }
    case QEvent::MouseButtonDblClick: { // it comes in the place of the second press
        const auto *button = qobject_cast<QPushButton *>(watched);
        return button && !stepButtons.contains(button) && !qobject_cast<QDialog *>(button->window());
    }
    default:
        return false;
    }
}
