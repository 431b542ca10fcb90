#pragma once

#include "prerolls/AutoCorrection.h"

/// The page "自訂": which texts are corrected, and where the rules come from.
void followCorrectionPageRules();

// Settings that choose a target or the back side bring the rules along, from the files for the start.

void loadRulesFor(AutoCorrection::Target target);
void loadBackSide();
