/*
 * Silences options through one flag; each QuietOptions restores the value it found, so nested ones
 * stay quiet until the outermost goes.
 */
#include "options/QuietOptions.h"

#include "main/Unit1.h"
#include "stage/Stage.h"

#include <utility>

static bool areQuiet = false;

bool optionsSpeak()
{
    return orvo2e->StartupReady && !areQuiet;
}

QuietOptions::QuietOptions() : wereQuiet(std::exchange(areQuiet, true))
{
}

QuietOptions::~QuietOptions()
{
    areQuiet = wereQuiet;
    orvo2e->stage->RedrawDisplay();
}
