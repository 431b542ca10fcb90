#pragma once

#include <QRegion>

class QScreen;
class QWidget;

/// No place lies further away, and nothing is larger: X11 counts pixels in 16 bits.
constexpr int farthestPlace = 30000;

/// The operator's screen. A projector can stand on any side of it, so it needn't begin at 0, 0.
QRect deskScreen();
/// The places that the program and its settings give to windows are measured from the corner of the desk.
QPoint onDesk(const QPoint &corner);
QRect onDesk(const QRect &place);

/// Maximised, or without the desktop's panels too.
bool fillsScreen(const QWidget &window);
/// Where a window stands with its frame, also while it is hidden.
QRect windowPlace(const QWidget &window);
QRect placeOnDesk(const QWidget &window);

// A window that is hidden comes up at the last place that it got here, whatever move() said since.

/// Brings it there. Of a place that no screen has, a part of the window stays in reach.
void setWindowPlace(QWidget &window, QRect place);
void moveWindow(QWidget &window, const QPoint &corner);
/// Even where nobody can reach it.
void setExactPlace(QWidget &window, const QRect &place);
/// For a window that may just have been moved.
void hideInPlace(QWidget &window);

// Operators count the dots of a screen. On a scaled desktop Qt counts fewer, from the same corner.

QRect inDots(const QRect &place);
QRect fromDots(const QRect &dots);
/// The part of them that the screens show.
QRegion onScreens(const QRect &dots);

bool reachesOtherScreen(const QRect &place, const QRect &screen);

/// Moved so far that the screen shows all of it, and smaller where it is too large for that.
QRect inView(QRect place, const QScreen &screen);
void bringIntoView(QWidget &window, const QScreen &screen);
void bringIntoView(QWidget &window); ///< on the screen where it stands
