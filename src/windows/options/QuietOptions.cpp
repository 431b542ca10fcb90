#include "options/QuietOptions.h"

#include "main/Unit1.h"
#include "stage/Stage.h"

QuietOptions::QuietOptions() : explained(std::exchange(orvo2e->StartupReady, false))
{
}

QuietOptions::~QuietOptions()
{
    orvo2e->StartupReady = explained;
    orvo2e->stage->RedrawDisplay();
}
