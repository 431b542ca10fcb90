#include "controls/WindowPlace.h"

#include <QGuiApplication>
#include <QScreen>
#include <QWidget>
#include <QWindow>

#include <algorithm>

namespace {

/// So much of a window can always be seen and taken with the mouse.
constexpr int reachable = 40;

QMargins frameOf(const QWidget &window)
{
    const QRect outside = window.frameGeometry();
    const QRect inside = window.geometry();
    return {inside.left() - outside.left(), inside.top() - outside.top(), outside.right() - inside.right(),
            outside.bottom() - inside.bottom()};
}

/// What the desktop puts around the window, or will when it shows it: all frames are alike.
QMargins expectedFrame(const QWidget &window)
{
    static QMargins known; // there may be a moment without any
    if (window.windowFlags().testFlag(Qt::FramelessWindowHint))
        return {};
    if (window.isVisible() && !frameOf(window).isNull())
        return known = frameOf(window);
    for (const QWindow *other : QGuiApplication::topLevelWindows()) {
        if (other->isVisible() && !other->frameMargins().isNull())
            return known = other->frameMargins();
    }
    return known;
}

} // namespace

QRect windowPlace(const QWidget &window)
{
    // The place of a hidden window is that of its frame: Qt puts the frame there when it is shown.
    if (!window.isVisible())
        return {window.pos(), window.size().grownBy(expectedFrame(window))};
    return window.geometry().marginsAdded(expectedFrame(window));
}

void setWindowPlace(QWidget &window, QRect place)
{
    const QRect desktop = window.screen()->virtualGeometry();
    place.setSize(place.size().expandedTo({reachable, reachable}).boundedTo(desktop.size() * 2));
    place.moveLeft(
        std::clamp(place.left(), desktop.left() + reachable - place.width(), desktop.right() - reachable));
    place.moveTop(
        std::clamp(place.top(), desktop.top() + reachable - place.height(), desktop.bottom() - reachable));
    if (window.isMaximized())
        window.showNormal();
    if (window.isVisible()) {
        window.setGeometry(place.marginsRemoved(expectedFrame(window)));
    } else {
        window.resize(place.size().shrunkBy(expectedFrame(window)));
        window.move(place.topLeft());
    }
}

void bringIntoView(QWidget &window, const QScreen &screen)
{
    const QRect room = screen.availableGeometry();
    const QRect before = windowPlace(window);
    QRect place = before;
    place.setSize(place.size().boundedTo(room.size()));
    place.moveTo(std::clamp(place.left(), room.left(), room.right() + 1 - place.width()),
                 std::clamp(place.top(), room.top(), room.bottom() + 1 - place.height()));
    if (place != before)
        setWindowPlace(window, place);
}

void bringIntoView(QWidget &window)
{
    bringIntoView(window, *window.screen());
}
