#pragma once

/// Lets the team see what comes: after every key in a roll the lines around its caret go to the template
/// monitors, and the number of its line to the rolls that are linked.
void followCarets();
