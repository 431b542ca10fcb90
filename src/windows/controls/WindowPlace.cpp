#include "controls/WindowPlace.h"

#include <QEvent>
#include <QGuiApplication>
#include <QScreen>
#include <QWidget>
#include <QWindow>

#include <algorithm>
#include <functional>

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

/// The desktop still tells of the former place of a window that has been hidden, and Qt believes it. One that
/// is minimised would come up if it got a place. So the place waits here until the window is shown.
class WaitingPlace : public QObject
{
public:
    static WaitingPlace *of(const QWidget &window)
    {
        return static_cast<WaitingPlace *>(window.findChild<QObject *>(name, Qt::FindDirectChildrenOnly));
    }

    WaitingPlace(QWidget &window, const QPoint &corner, const QSize &size)
        : QObject(&window), window(window), corner(corner), size(size)
    {
        delete of(window);
        setObjectName(name);
        window.installEventFilter(this);
    }

    QRect place() const { return {corner, size.grownBy(expectedFrame(window))}; }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        const bool mayShow = event->type() == QEvent::Show || event->type() == QEvent::WindowStateChange;
        if (mayShow && window.isVisible() && !window.isMinimized()) {
            QWidget &shown = window;
            const QRect there = place();
            delete this; // it may change its state once more
            setExactPlace(shown, there);
        }
        return false;
    }

private:
    static inline const QString name = QStringLiteral("waitingPlace");
    QWidget &window;
    QPoint corner;
    QSize size; ///< without the frame, which may yet change
};

/// Rounded down: another screen may begin where this one ends.
QRect dotsOf(const QScreen *screen)
{
    const QSizeF size = QSizeF(screen->size()) * screen->devicePixelRatio();
    return {screen->geometry().topLeft(), QSize(int(size.width()), int(size.height()))};
}

/// The operator's when none has any of it.
const QScreen &screenWithMostOf(const QRect &place, auto placeOf)
{
    const auto shown = [&](const QScreen *screen) {
        const QRect part = std::invoke(placeOf, screen) & place;
        return part.width() * part.height();
    };
    return *std::ranges::max(QGuiApplication::screens(), {}, shown);
}

QRect scaledFrom(const QPoint &corner, const QRect &place, double factor)
{
    return {corner + (place.topLeft() - corner) * factor, place.size() * factor};
}

} // namespace

QRect deskScreen()
{
    return QGuiApplication::primaryScreen()->geometry();
}

QPoint onDesk(const QPoint &corner)
{
    return corner + deskScreen().topLeft();
}

QRect onDesk(const QRect &place)
{
    return place.translated(deskScreen().topLeft());
}

bool fillsScreen(const QWidget &window)
{
    return window.isMaximized() || window.isFullScreen(); // some desktops know only one at a time
}

QRect windowPlace(const QWidget &window)
{
    if (window.isVisible() && !window.isMinimized())
        return window.geometry().marginsAdded(expectedFrame(window));
    if (const WaitingPlace *waiting = WaitingPlace::of(window))
        return waiting->place();
    // The place of a hidden window is that of its frame: Qt puts the frame there when it is shown.
    return {window.pos(), window.size().grownBy(expectedFrame(window))};
}

QRect placeOnDesk(const QWidget &window)
{
    return windowPlace(window).translated(-deskScreen().topLeft());
}

void setWindowPlace(QWidget &window, QRect place)
{
    const QRect desktop = window.screen()->virtualGeometry();
    // Without a frame nobody could draw it smaller.
    const int desktops = window.windowFlags().testFlag(Qt::FramelessWindowHint) ? 1 : 2;
    place.setSize(place.size().expandedTo({reachable, reachable}).boundedTo(desktop.size() * desktops));
    place.moveLeft(
        std::clamp(place.left(), desktop.left() + reachable - place.width(), desktop.right() - reachable));
    place.moveTop(
        std::clamp(place.top(), desktop.top() + reachable - place.height(), desktop.bottom() - reachable));
    setExactPlace(window, place);
}

void moveWindow(QWidget &window, const QPoint &corner)
{
    setWindowPlace(window, {corner, windowPlace(window).size()});
}

void setExactPlace(QWidget &window, const QRect &place)
{
    const QMargins frame = expectedFrame(window);
    if (window.isVisible() && window.isMinimized()) {
        new WaitingPlace(window, place.topLeft(), place.size().shrunkBy(frame));
        return;
    }
    if (fillsScreen(window) && windowPlace(window) == place)
        return; // the desktop would give it the size that it had before
    if (fillsScreen(window))
        window.setWindowState(window.windowState() & ~(Qt::WindowMaximized | Qt::WindowFullScreen));
    if (window.isVisible()) {
        window.setGeometry(place.marginsRemoved(frame));
        return;
    }
    window.resize(place.size().shrunkBy(frame));
    window.move(place.topLeft());
    if (window.windowHandle()) // else the desktop has never heard of it
        new WaitingPlace(window, window.pos(), window.size());
}

void hideInPlace(QWidget &window)
{
    const bool keepsPlace = window.isVisible() && !window.isMaximized();
    const QRect place = windowPlace(window);
    window.hide();
    if (keepsPlace)
        setExactPlace(window, place);
}

QRect inDots(const QRect &place)
{
    const QScreen &screen = screenWithMostOf(place, &QScreen::geometry);
    return scaledFrom(screen.geometry().topLeft(), place, screen.devicePixelRatio());
}

QRect fromDots(const QRect &dots)
{
    const QScreen &screen = screenWithMostOf(dots, dotsOf);
    return scaledFrom(screen.geometry().topLeft(), dots, 1 / screen.devicePixelRatio());
}

QRegion onScreens(const QRect &dots)
{
    QRegion shown;
    for (const QScreen *screen : QGuiApplication::screens())
        shown += dotsOf(screen) & dots;
    return shown;
}

bool reachesOtherScreen(const QRect &place, const QRect &screen)
{
    return !onScreens(inDots(place)).subtracted(inDots(screen)).isEmpty();
}

QRect inView(QRect place, const QScreen &screen)
{
    const QRect room = screen.availableGeometry();
    place.setSize(place.size().boundedTo(room.size()));
    place.moveTo(std::clamp(place.left(), room.left(), room.right() + 1 - place.width()),
                 std::clamp(place.top(), room.top(), room.bottom() + 1 - place.height()));
    return place;
}

void bringIntoView(QWidget &window, const QScreen &screen)
{
    const QRect before = windowPlace(window);
    const QRect place = inView(before, screen);
    if (place != before)
        setWindowPlace(window, place);
}

void bringIntoView(QWidget &window)
{
    const QScreen *screen = QGuiApplication::screenAt(windowPlace(window).center());
    bringIntoView(window, screen ? *screen : *window.screen());
}
