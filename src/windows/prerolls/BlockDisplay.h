#pragma once

class Roll;

// Blocks of lines that every display shows at once, like a slide: "`@" ends one.

/// Sends the lines from the caret down to the end of the block and moves on. False when there is no end or a
/// line is too long: then nothing was sent.
bool sendBlockAtCaret(Roll &roll);

/// Whatever the displays have collected of a block is forgotten.
void restartBlock();
