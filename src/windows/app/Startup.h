#pragma once

class QRect;
class QWidget;
struct Edition;

/// Gives the main window its first state, as soon as all windows exist, and starts what works behind it.
void prepareMainWindow(const Edition &edition);

/// Five seconds later: puts the standard windows in their places and the display into its colours. From
/// then on options explain themselves when they are changed.
void finishStartup();

/// Places a window with its frame, which is as thick as that of the main window.
void placeWithFrame(QWidget *window, const QRect &place);
