#pragma once

#include <QString>

/// Gives an undone caption back to the input box, behind or in front of what stands there.
void restoreToInput(const QString &caption, bool appendAtEnd);
