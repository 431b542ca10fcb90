#include "operators/Pad_input.h"

#include "controls/Panes.h"

TFpad_input *Fpad_input = nullptr;

TFpad_input::TFpad_input()
{
    setupUi(this);
    setPaneSize(Panel1, 105);
}
