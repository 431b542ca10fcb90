/*
 * Puts the form's controls into the window; its global pointer starts out null.
 */
#include "operators/Sub_input_qa.h"

TFsub_input_qa *Fsub_input_qa = nullptr;

TFsub_input_qa::TFsub_input_qa()
{
    setupUi(this);
}
