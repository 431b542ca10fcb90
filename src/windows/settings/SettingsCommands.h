#pragma once

#include "settings/SettingsTable.h"

/// Lines that let this PC do something once: mostly the partner sends them, but a file can hold them too.
std::vector<SettingsEntry> settingsCommands();
