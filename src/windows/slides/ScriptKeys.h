#pragma once

class Roll;

/// F2, F3 and F4 write the marks of a script into the roll: a reading, a line of readings, a comment.
void addScriptKeys(Roll &roll);
