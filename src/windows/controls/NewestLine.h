#pragma once

class QPlainTextEdit;

/// The box shows its last line, whatever comes in and however its size changes, until the user scrolls back;
/// and again when they return to the end.
void keepNewestLineInView(QPlainTextEdit &box);
