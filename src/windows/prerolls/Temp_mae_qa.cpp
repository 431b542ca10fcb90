#include "prerolls/Temp_mae_qa.h"

#include "controls/Panes.h"

TFtemp_mae_qa *Ftemp_mae_qa = nullptr;

TFtemp_mae_qa::TFtemp_mae_qa()
{
    setupUi(this);
    setPaneSize(Panel3, 225);
    setPaneSize(Panel1, 335);
}
