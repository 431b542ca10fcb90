#include "controls/WindowFlags.h"

#include <QWidget>
#include <QWindow>

void changeWindowFlag(QWidget &window, Qt::WindowType flag, bool on)
{
    const Qt::WindowFlags flags = Qt::WindowFlags(window.windowFlags()).setFlag(flag, on);
    QWindow *shown = window.windowHandle();
    if (!shown || !shown->isVisible()) {
        window.setWindowFlag(flag, on);
        return;
    }
    const QPoint place = window.pos();
    window.overrideWindowFlags(flags);
    shown->setFlags(flags);
    window.move(place);
}
