#pragma once

class QWidget;

/// The Tab key leads from control to control in this window, and nowhere else: out of every box for text,
/// and past panes that are closed. Enter presses the button where it has come to.
void walkWithTab(QWidget &window);
