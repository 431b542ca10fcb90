#pragma once

#include "settings/DisplaySettings.h"
#include "settings/SettingsDefaults.h"
#include "settings/SettingsFiles.h"

/// The settings of the whole program: as a text, in files, and the first ones.
struct Settings
{
    DisplaySettings text;
    SettingsFiles files;
    SettingsDefaults defaults;
};
