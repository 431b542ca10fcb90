/*
 * Takes the window's controls from its form; the global pointer is null at first.
 */
#include "prerolls/Karaoke.h"

TFkaraoke *Fkaraoke = nullptr;

TFkaraoke::TFkaraoke()
{
    setupUi(this);
}
