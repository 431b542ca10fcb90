#pragma once

#include <QString>

/// Where the settings are saved that belong to the start of the program.
QString startupSettingsPath();

/// The name that this PC was given in an earlier session: the last entry 166 of such a file. Empty when there
/// is none.
QString savedOwnName();
