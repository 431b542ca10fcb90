#pragma once

class QWidget;

/// While "ウィンドを最小化しても自動的に戻る" is on, the window comes back whenever it is minimised.
void comesBackWhenMinimised(QWidget &window);
