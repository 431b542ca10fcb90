#pragma once

#include "controls/RollSearch.h"

/// The search of the template pre-roll: it works on the only roll in view.
RollSearch::Controls templateSearch();
