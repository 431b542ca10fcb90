#pragma once

#include <QString>

/// The name that this PC was given in an earlier session: the last entry 166 of the settings file that
/// is read at start. Empty when there is none.
QString savedOwnName();
