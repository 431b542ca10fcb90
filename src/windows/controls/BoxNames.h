#pragma once

class QWidget;

/// Gives every box of a window the name that people with a screen reader hear: the text that stands before
/// it, else behind it. Boxes that have a name keep it.
void nameBoxes(QWidget &window);
