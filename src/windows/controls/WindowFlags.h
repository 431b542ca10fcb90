#pragma once

#include <Qt>

class QWidget;

/// Qt hides a window whose frame or level changes. This one stays on the screen, where it was, and takes the
/// focus from nobody.
void changeWindowFlag(QWidget &window, Qt::WindowType flag, bool on);
