#pragma once

#include <Qt>

class QWidget;

/// Qt hides a window whose frame or level changes. This one stays on the screen, where it was, and takes the
/// focus from nobody.
void changeWindowFlag(QWidget &window, Qt::WindowType flag, bool on);

/// Lets what lies behind the window be seen wherever the window paints nothing, or no longer.
void letThrough(QWidget &window, bool on);

/// From when it is shown next, the window stands also over a display that fills the screen. Many desktops
/// would keep it below, or off a panel that the display covers; so it leaves them.
void standOverFullScreen(QWidget &window, const QWidget &display, bool on);

/// Shows the window. A minimised one gets the size back that it had.
void restore(QWidget &window);

/// Shows the window and leaves the keys where they are. Some desktops show it a moment later and would give
/// it the keys, whoever has asked for them meanwhile.
void showWithoutKeys(QWidget &window);

/// Shows the window over all others and gives it the keys.
void bringToFront(QWidget &window);
