/*
 * Gives the window its form's controls; the pointer must be set by the window's creator.
 */
#include "prerolls/Temp_mae_qa.h"

TFtemp_mae_qa *Ftemp_mae_qa = nullptr;

TFtemp_mae_qa::TFtemp_mae_qa()
{
    setupUi(this);
}
