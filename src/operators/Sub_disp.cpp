/*
 * Lays out the window from its form; constructing it doesn't set the pointer.
 */
#include "operators/Sub_disp.h"

TFsub_disp *Fsub_disp = nullptr;

TFsub_disp::TFsub_disp()
{
    setupUi(this);
}
