#pragma once

#include <QString>

/// Adds a notice to the message window, with a separator and the time above it.
void AddMessageLog(const QString &text);

/// Adds lines to the message window as they are.
void AddMessageLines(const QString &lines);
