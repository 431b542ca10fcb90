#pragma once

#include <QStringList>

/// A text that comes with the program: the lines of the file of that name in texts/.
QStringList builtInText(const QString &name);
