#pragma once

struct Edition;

/// Gives the main window its first state, as soon as all windows exist, and starts what works behind it.
void prepareMainWindow(const Edition &edition);

/// Five seconds later: puts the standard windows in their places and the display into its colours. From
/// then on options explain themselves when they are changed.
void finishStartup();
