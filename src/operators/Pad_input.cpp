/*
 * Sets up the pad's controls from its form when it is constructed.
 */
#include "operators/Pad_input.h"

TFpad_input *Fpad_input = nullptr;

TFpad_input::TFpad_input()
{
    setupUi(this);
}
