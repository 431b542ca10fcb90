#include "controls/WindowFlags.h"

#include <QWidget>

void changeWindowFlag(QWidget &window, Qt::WindowType flag, bool on)
{
    if (window.windowFlags().testFlag(flag) == on)
        return;
    const bool wasShown = !window.isHidden();
    const QPoint place = window.pos();
    const bool activated = !window.testAttribute(Qt::WA_ShowWithoutActivating);
    window.setWindowFlag(flag, on);
    if (!wasShown)
        return;
    window.setAttribute(Qt::WA_ShowWithoutActivating);
    window.move(place);
    window.show();
    window.setAttribute(Qt::WA_ShowWithoutActivating, !activated);
}
