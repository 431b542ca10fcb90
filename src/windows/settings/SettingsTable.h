#pragma once

#include "settings/SettingKinds.h"

#include <array>

/// One line of the settings text.
struct SettingsEntry
{
    int number;
    Setting setting;
    /// For readers of the file. Where a setting has several, its value chooses.
    std::array<const char16_t *, 3> comments = {};
};

/// All settings of the program, in the order in which they are written: some set others back when they are
/// read, and what was written later holds.
std::vector<SettingsEntry> settingsTable();
