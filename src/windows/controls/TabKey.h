#pragma once

class QWidget;

/// The Tab key leads from control to control in this window, and nowhere else: out of every box for text,
/// and past panes that are closed.
void walkWithTab(QWidget &window);
