/*
 * Constructs the window from its form, without registering it in the global pointer.
 */
#include "prerolls/Temp_moni_qa.h"

TFtemp_moni_qa *Ftemp_moni_qa = nullptr;

TFtemp_moni_qa::TFtemp_moni_qa()
{
    setupUi(this);
}
