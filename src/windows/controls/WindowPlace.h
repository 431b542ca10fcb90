#pragma once

#include <QRect>

class QScreen;
class QWidget;

/// Where a window stands with its frame, also while it is hidden.
QRect windowPlace(const QWidget &window);
/// Brings it there. Of a place that no screen has, a part of the window stays in reach.
void setWindowPlace(QWidget &window, QRect place);
/// Moves it so far that the screen shows all of it, and makes it smaller where it is too large for that.
void bringIntoView(QWidget &window, const QScreen &screen);
void bringIntoView(QWidget &window); ///< on the screen where it stands
