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
    const QRect place = window.geometry();
    QWidget other;
    window.setParent(&other, Qt::Widget);
    window.setParent(nullptr, flags);
    window.setGeometry(place);
    window.setWindowState(states);
    window.setVisible(wasVisible);
}

void restore(QWidget &window)
{
    window.setWindowState(window.windowState() & ~Qt::WindowMinimized);
    window.show();
}

void bringToFront(QWidget &window)
{
    restore(window);
    window.raise();
    window.activateWindow();
}
