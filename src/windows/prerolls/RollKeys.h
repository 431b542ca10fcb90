#pragma once

#include <QString>

// What the keys do in a roll of the template pre-roll, 1 to 3.

/// F1 sends the line at the caret, F2 shows it to the team beforehand; F9, F11 and F12 act on the display.
void addSendingKeys(int roll);

/// Ctrl with A, E, B, F and K, as in Emacs.
void addEditorKeys(int roll);

/// What F1 writes in front of a line that it has sent; mostly nothing.
QString sentMark(int roll);

/// The line at the caret goes where the options of its roll send it. Returns false when it was refused.
bool sendLineAtCaret(int roll, bool withFullStop = false);
