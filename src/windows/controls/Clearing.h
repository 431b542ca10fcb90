#pragma once

#include <QString>

class QPlainTextEdit;

/// Empties the box so that Ctrl+Z brings its text back.
void clearUndoably(QPlainTextEdit &box);

/// The same, if the operator agrees. The talk goes on while the question stands: lines that arrive meanwhile
/// are not meant by it, and stay.
bool askToClear(QPlainTextEdit &box, const QString &question);
