#pragma once

/// Gives the program the same font, colours and widget style on every desktop: the forms are laid out
/// for them. Call it before the first window.
void applyLook();
