#include "controls/WindowFlags.h"

#include "controls/WindowPlace.h"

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
    const QPoint corner = windowPlace(window).topLeft();
    window.overrideWindowFlags(flags);
    shown->setFlags(flags);
    if (flag == Qt::FramelessWindowHint && !window.isMaximized())
        moveWindow(window, corner);
}

void letThrough(QWidget &window, bool on)
{
    if (window.testAttribute(Qt::WA_TranslucentBackground) == on)
        return;
    window.setAttribute(Qt::WA_TranslucentBackground, on);
    window.setAttribute(Qt::WA_NoSystemBackground, on); // Qt sets it along, but never takes it back
    // The system decides when it makes a window whether that has an alpha channel. A window that was part of
    // another one for a moment gets a new one.
    const bool wasVisible = window.isVisible();
    const Qt::WindowStates states = window.windowState();
    const Qt::WindowFlags flags = window.windowFlags();
    // The desktop maximises the new window itself.
    const QRect place = window.isMaximized() ? window.normalGeometry() : window.geometry();
    QWidget other;
    window.setParent(&other, Qt::Widget);
    window.setParent(nullptr, flags);
    window.setGeometry(place);
    window.setWindowState(Qt::WindowNoState); // Qt would believe that the new one has it already
    window.setWindowState(states);
    if (wasVisible)
        window.show();
}

void standOverFullScreen(QWidget &window, const QWidget &display, bool on)
{
    window.setWindowFlag(Qt::X11BypassWindowManagerHint, on && display.isFullScreen());
}

void restore(QWidget &window)
{
    window.setWindowState(window.windowState() & ~Qt::WindowMinimized);
    window.show();
}

void showWithoutKeys(QWidget &window)
{
    // GNOME announces a covered window that doesn't get the keys, but not one that never takes them.
    if (window.windowFlags().testFlag(Qt::WindowDoesNotAcceptFocus))
        return window.show();
    // Qt looks at the attribute when it makes the system's window, and from then on at a copy.
    const auto takeKeys = [&window](bool on) {
        window.setAttribute(Qt::WA_ShowWithoutActivating, !on);
        if (QWindow *made = window.windowHandle())
            made->setProperty("_q_showWithoutActivating", !on);
    };
    takeKeys(false);
    window.show();
    takeKeys(true);
}

void bringToFront(QWidget &window)
{
    restore(window);
    window.raise();
    window.activateWindow();
}
