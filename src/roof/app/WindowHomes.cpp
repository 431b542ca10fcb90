/*
 * Notes on which screen and where each window stood, and puts it back there when the screens
 * change. The first signal of a change fills homes, measured against the screens in before; later
 * signals only start the timer again. Windows are brought home at once and again in rest, a second
 * after the last signal. Only then do the new screens become before, so a burst of signals never
 * records windows that are half moved.
 */
#include "app/WindowHomes.h"

#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "stage/Stage.h"
#include "stage/Sub_disp.h"

#include <QScreen>
#include <QWindow>

#include <algorithm>

namespace {

QString deskName()
{
    return QGuiApplication::primaryScreen()->name();
}

/// One that mirrors the desk is no place of its own.
QMap<QString, QRect> presentScreens()
{
    // The desk goes in first. A projector at 1920,0 beside a desk of 1920 x 1080 at 0,0 is added,
    // while a screen that also begins at 0,0 meets the desk and is left out.
    QMap<QString, QRect> screens{{deskName(), deskScreen()}};
    for (const QScreen *screen : QGuiApplication::screens()) {
        if (!screen->geometry().intersects(deskScreen()))
            screens.insert(screen->name(), screen->geometry());
    }
    return screens;
}

bool hasPlace(const QWidget &window)
{
    // A plain window that is hidden still counts once it was moved, as it keeps that place for its
    // next show. Dialogs and tools count only while they are visible.
    if (window.windowType() == Qt::Window)
        return window.isVisible() || window.testAttribute(Qt::WA_Moved);
    return window.isVisible() && window.windowType() != Qt::Popup && window.windowType() != Qt::ToolTip;
}

/// Such a window waits for its screen. The operator's windows make do with the desk.
bool isForAudience(const QWidget &window)
{
    return &window == Fsub_disp || (&window == orvo2e && orvo2e->stage->frameless.isOn());
}

void moveToFill(QWidget &window, const QRect &screen)
{
    if (!window.isVisible() || screen.contains(window.geometry().center()))
        return;
    // Read before the move and set again after it, so that the window fills the screen on which it
    // now stands. The size it has when it doesn't fill one is kept.
    const Qt::WindowStates states = window.windowState();
    setWindowPlace(window, {screen.topLeft(), window.normalGeometry().size()});
    if (!window.isMinimized()) // it would come up
        window.setWindowState(states);
}

} // namespace

WindowHomes::WindowHomes(QObject *parent) : QObject(parent), before(presentScreens()), deskBefore(deskName())
{
    desktopAnswers.setSingleShot(true);
    desktopAnswers.setInterval(1000);
    connect(&desktopAnswers, &QTimer::timeout, this, &WindowHomes::rest);

    // Used for the screens of now and for those that come later, so a new one also reports when
    // its geometry changes.
    const auto follow = [this](const QScreen *screen) {
        connect(screen, &QScreen::geometryChanged, this, &WindowHomes::screensChange);
    };
    std::ranges::for_each(QGuiApplication::screens(), follow);
    connect(qGuiApp, &QGuiApplication::screenAdded, this, follow);
    for (const auto change : {&QGuiApplication::screenAdded, &QGuiApplication::screenRemoved,
                              &QGuiApplication::primaryScreenChanged})
        connect(qGuiApp, change, this, &WindowHomes::screensChange);
}

void WindowHomes::screensChange()
{
    // An active timer means that a change is under way: the windows may have been moved already,
    // and the homes noted at its start hold.
    if (!desktopAnswers.isActive()) {
        // Collected apart, because homeOf still looks into the former homes.
        std::vector<Home> present;
        for (QWidget *window : QApplication::topLevelWidgets()) {
            if (hasPlace(*window))
                present.push_back(homeOf(*window));
        }
        homes = present;
    }
    desktopAnswers.start();
    QTimer::singleShot(0, this, &WindowHomes::bringAllHome); // when Qt knows of all screens
}

WindowHomes::Home WindowHomes::homeOf(QWidget &window) const
{
    // The centre decides on the screen, and one that lies on none counts for the desk. The place
    // is kept from the screen's corner: a window at 2000,100 on a screen at 1920,0 is noted at
    // 80,100.
    const QRect place = windowPlace(window);
    const auto holder = std::find_if(before.begin(), before.end(), [&place](const QRect &screen) {
        return screen.contains(place.center());
    });
    const QString screen = holder == before.end() ? deskBefore : holder.key();
    const QRect there = place.translated(-before[screen].topLeft());
    const QSize room = before[screen].size();

    const auto former =
        std::ranges::find(homes, &window, [](const Home &home) { return home.window.data(); });
    if (former != homes.end() && !former->screen.isEmpty() && isForAudience(window)) {
        // Its screen is still away and nobody has moved the window since, so it goes on waiting.
        // Once moved, it gets a new home where it stands.
        if (!before.contains(former->screen) && place == former->rested)
            return *former;
        if (former->screen == screen) // it is the desk while the laptop is shut
            return {&window, screen, there, room};
    }
    // The empty name lets the window follow the desk when another screen becomes the primary one.
    return {&window, screen == deskBefore ? QString() : screen, there, room};
}

void WindowHomes::bringAllHome()
{
    if (deskScreen().isEmpty()) // no screen is switched on
        return;
    const Screens screens = presentScreens();
    for (Home &home : homes) {
        if (!home.window || !hasPlace(*home.window))
            continue;
        if (isForAudience(*home.window))
            findAudience(home, screens);
        bringHome(home, screens);
    }
}

void WindowHomes::findAudience(Home &home, const Screens &screens) const
{
    // If "HDMI-1" was the desk and "eDP-1" takes over, the audience's window stays on "HDMI-1" and
    // has that name from now on.
    if (home.screen.isEmpty()) {
        if (deskName() != deskBefore && screens.contains(deskBefore)) // a laptop was opened
            home.screen = deskBefore;
    } else if (!screens.contains(home.screen)) {
        // Of several new screens the last by name wins. Without one the name stays, and the window
        // waits for it.
        for (const QString &name : screens.keys()) {
            if (!before.contains(name) && name != deskName()) // the projector is in another socket now
                home.screen = name;
        }
    }
}

QRect WindowHomes::placeOn(const QRect &screen, const Home &home)
{
    // On a screen of the same size the place is simply shifted. Otherwise a display that covered
    // 1920 x 1080 covers all of a 1280 x 720 screen too, and other windows are fitted into view.
    const QRect place = home.place.translated(screen.topLeft());
    if (screen.size() == home.room)
        return place;
    if (isForAudience(*home.window) && home.place.contains({QPoint(), home.room}))
        return screen; // as it filled the former one
    return inView(place, *QGuiApplication::screenAt(screen.center()));
}

void WindowHomes::bringHome(const Home &home, const Screens &screens) const
{
    QWidget &window = *home.window;
    // An empty name, or one whose screen is away, falls back to the desk.
    const QRect screen = screens.value(home.screen, deskScreen());
    const QRect place = placeOn(screen, home);
    if (&window == Fsub_disp) {
        const QSize frame = windowPlace(window).size() - window.size();
        if (home.screen.isEmpty()) // it was set up for a projector that wasn't there yet
            Fsub_disp->setPlace(Fsub_disp->place());
        else if (screens.contains(home.screen))
            Fsub_disp->setPlace(inDots({place.topLeft(), place.size() - frame}));
        else
            Fsub_disp->loseMonitor();
    } else if (fillsScreen(window)) {
        moveToFill(window, screen);
    } else {
        // In one step: on a scaled desktop Qt mistakes the place of a window that was elsewhere between.
        const bool isAstray = !isForAudience(window) && reachesOtherScreen(place, screen);
        setWindowPlace(window, isAstray ? inView(place, *QGuiApplication::screenAt(screen.center())) : place);
    }
}

void WindowHomes::rest()
{
    // Comes before the renewal of before, since findAudience tells new screens by comparing with
    // the old list. It also undoes what the desktop moved in the meantime.
    bringAllHome();
    for (Home &home : homes)
        home.rested = home.window ? windowPlace(*home.window) : QRect();
    before = presentScreens();
    deskBefore = deskName();
    settleCaptions();
}

void WindowHomes::settleCaptions()
{
    if (!Fsub_disp->isVisible())
        return;
    // Asks again each second until the window is exposed or hidden. Then it goes home by the list
    // that rest has just renewed.
    if (!Fsub_disp->windowHandle()->isExposed()) {
        QTimer::singleShot(desktopAnswers.interval(), this, &WindowHomes::settleCaptions);
        return;
    }
    const auto home =
        std::ranges::find(homes, Fsub_disp, [](const Home &home) { return home.window.data(); });
    if (home != homes.end())
        bringHome(*home, before);
}
