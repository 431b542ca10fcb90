/*
 * Scores places on the screen by what a window would hide there, and moves the window if another
 * place is clearly better. Controls, title buttons and whole windows become weighted rectangles in
 * global coordinates, and a place costs each weight times the share of its rectangle that is
 * covered. The present place and eight along the edges of the screen are compared on the same
 * list.
 */
#include "controls/Sidestep.h"

#include "controls/WindowPlace.h"

#include <QAbstractButton>
#include <QApplication>
#include <QScreen>
#include <QTabBar>
#include <QWindow>

#include <algorithm>
#include <vector>

namespace {

// How much it matters that something is hidden. A control counts 1.
constexpr double controlInUse = 10;
constexpr double titleButtons = 5;
constexpr double wholeWindow = 5;
constexpr double idleWindow = 0.1; ///< of all that belongs to a window in which nobody works

struct Thing
{
    QRect place;
    double weight;
};
using Things = std::vector<Thing>;

bool isControl(const QWidget &widget)
{
    return widget.focusPolicy() != Qt::NoFocus || qobject_cast<const QAbstractButton *>(&widget) ||
           qobject_cast<const QTabBar *>(&widget);
}

Things controlsOf(const QWidget &window)
{
    const QRect frame = windowPlace(window);
    // The height of the title bar. Its buttons are taken to fill a strip five times as wide at the
    // right end: 150 by 30 for a height of 30. Without a title bar the strip is empty and counts
    // for nothing.
    const int title = window.geometry().top() - frame.top();
    Things controls{{{frame.right() - 5 * title, frame.top(), 5 * title, title}, titleButtons}};
    for (const QWidget *widget : window.findChildren<QWidget *>()) {
        // findChildren also returns what belongs to child windows, such as dialogs. Those are
        // rated as windows of their own.
        if (!widget->isVisible() || widget->window() != &window || !isControl(*widget))
            continue;
        // Each tab counts as a control, cut to the part that lies within the bar.
        if (const auto *tabs = qobject_cast<const QTabBar *>(widget)) {
            for (int tab = 0; tab < tabs->count(); ++tab)
                controls.push_back(
                    {(tabs->tabRect(tab) & tabs->rect()).translated(tabs->mapToGlobal(QPoint())), 1});
            continue;
        }
        // Only the part that its parents let through counts, for example in a scrolled pane.
        const QRect seen = widget->visibleRegion().boundingRect().translated(widget->mapToGlobal(QPoint()));
        controls.push_back({seen, widget->hasFocus() || widget->underMouse() ? controlInUse : 1});
    }
    return controls;
}

Things allBeside(const QWidget &window, const QWidget &atWork)
{
    // A window that lies wholly within the frame of the active one is taken to be covered already,
    // unless it stays on top.
    const auto isBehind = [front = windowPlace(atWork)](const QWidget &other) {
        return front.contains(windowPlace(other)) && !other.windowFlags().testFlag(Qt::WindowStaysOnTopHint);
    };
    Things all;
    for (const QWidget *other : QApplication::topLevelWidgets()) {
        if (other == &window || !other->isVisible() || other->isMinimized() ||
            (other != &atWork && isBehind(*other)))
            continue;
        Things things = controlsOf(*other);
        things.push_back({windowPlace(*other), wholeWindow});
        for (const auto &[place, weight] : things)
            all.push_back({place, other == &atWork ? weight : weight * idleWindow});
    }
    return all;
}

double hiddenBy(const QRect &cover, const Things &things)
{
    const auto area = [](const QRect &rect) { return double(rect.width()) * rect.height(); };
    double hidden = 0;
    for (const auto &[place, weight] : things) {
        // A null rectangle intersects nothing, so there is no division by its area. Half of a
        // control in use costs 10 * 0.5 = 5, as much as five other controls hidden completely.
        if (place.intersects(cover))
            hidden += weight * area(place & cover) / area(place);
    }
    return hidden;
}

/// The corners, and the middle of each side.
std::vector<QRect> placesAlong(const QRect &room, const QSize &size)
{
    // Half steps of the free room: with 1520 by 740 left over, {2, 1} gives (1520, 370), the
    // middle of the right side. Of equal places the first in the list wins, so the upper right
    // corner is preferred.
    const QSize free = room.size() - size;
    std::vector<QRect> places;
    for (const auto &[x, y] : {std::pair{2, 0}, {2, 2}, {0, 0}, {0, 2}, {2, 1}, {0, 1}, {1, 2}, {1, 0}})
        places.emplace_back(room.topLeft() + QPoint(free.width() * x / 2, free.height() * y / 2), size);
    return places;
}

} // namespace

void stepAside(QWidget &window)
{
    const QWidget *atWork = QApplication::activeWindow();
    if (window.isMaximized() || !atWork || atWork == &window)
        return;
    const QRect now = windowPlace(window);
    // Covering a bare part of the active window is no reason to move.
    if (!now.intersects(windowPlace(*atWork)) || hiddenBy(now, controlsOf(*atWork)) == 0)
        return;
    const Things things = allBeside(window, *atWork);
    const auto hides = [&things](const QRect &place) { return hiddenBy(place, things); };
    const QRect best =
        std::ranges::min(placesAlong(window.screen()->availableGeometry(), now.size()), {}, hides);
    // A cost of 12 has to fall below 6. This keeps windows from jumping for a small gain.
    if (hides(best) < hides(now) / 2) // for less it stays where it was put
        setWindowPlace(window, best);
}
