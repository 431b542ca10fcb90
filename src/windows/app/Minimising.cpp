/*
 * Watches a window for being minimised and restores it while the option is on.
 */
#include "app/Minimising.h"

#include "app/Unit1.h"

namespace {

class Returner : public QObject
{
public:
    using QObject::QObject;

protected:
    bool eventFilter(QObject *watched, QEvent *event) override
    {
        auto &window = static_cast<QWidget &>(*watched);
        // Queued, so that the window is restored only after the current change of state has been
        // dealt with.
        if (event->type() == QEvent::WindowStateChange && window.isMinimized() &&
            orvo2e->CheckBox115->isChecked())
            QMetaObject::invokeMethod(&window, &QWidget::showNormal, Qt::QueuedConnection);
        return false;
    }
};

} // namespace

void comesBackWhenMinimised(QWidget &window)
{
    // The window is the filter's parent and deletes it.
    window.installEventFilter(new Returner(&window));
}
