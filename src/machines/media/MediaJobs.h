#pragma once

#include "platform/SideProcess.h"

// Each plays one film or sound, until the program ends it.

extern const SideJob filmJob;
extern const SideJob soundJob;
