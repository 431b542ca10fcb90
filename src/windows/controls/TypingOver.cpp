#include "controls/TypingOver.h"

#include "controls/NumberBoxes.h"

#include <QApplication>
#include <QInputMethodEvent>
#include <QLineEdit>

#include <utility>

namespace {

/// The next key replaces the default.
void selectDefault(QLineEdit &box)
{
    QObject::connect(&box, &QLineEdit::textEdited, &box, [&box](const QString &text) {
        if (text.isEmpty()) // it comes when the box has told of its change
            QMetaObject::invokeMethod(&box, &QLineEdit::selectAll, Qt::QueuedConnection);
    });
}

} // namespace

TypingOver::TypingOver()
{
    qApp->installEventFilter(this);
}

bool TypingOver::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::Polish && event->type() != QEvent::InputMethod)
        return false;
    auto *box = qobject_cast<QLineEdit *>(watched);
    if (!box || box->isReadOnly())
        return false;
    if (event->type() == QEvent::InputMethod)
        return convert(*box, *static_cast<QInputMethodEvent *>(event));
    selectDefault(*box);
    return false;
}

/// True when the box is not to see the step.
bool TypingOver::convert(QLineEdit &box, const QInputMethodEvent &step)
{
    if (!step.commitString().isEmpty()) {
        emptied = nullptr;
    } else if (step.preeditString().isEmpty()) {
        if (std::exchange(emptied, nullptr) == &box) // the conversion was given up
            QMetaObject::invokeMethod(
                &box,
                [&box] {
                    emit box.textChanged(box.text());
                    box.selectAll();
                },
                Qt::QueuedConnection);
    } else if (box.hasSelectedText() && box.selectedText() == box.text()) {
        // A number is in use all the time: its digits count at once, and stay selected for the next ones.
        if (const QString digits = narrowDigits(step.preeditString());
            takesWideDigits(box) && isWrittenAsNumber(digits)) {
            box.insert(digits);
            box.selectAll();
            return true;
        }
        if (!takesWideDigits(box)) {
            const QSignalBlocker untold(box);
            box.del();
            emptied = &box;
        }
    }
    return false;
}
