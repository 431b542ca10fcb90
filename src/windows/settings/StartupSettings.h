#pragma once

#include <QString>

/// The settings file that belongs to the start of the program.
QString startupSettingsPath();

/// The name that this PC was given in an earlier session: the last entry 166 of that file. Empty when there
/// is none.
QString savedOwnName();
