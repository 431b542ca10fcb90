#include "prerolls/Temp_moni_qa.h"

#include "controls/Panes.h"

TFtemp_moni_qa *Ftemp_moni_qa = nullptr;

TFtemp_moni_qa::TFtemp_moni_qa()
{
    setupUi(this);
    setPaneSize(Panel1, 57);
    setPaneSize(Panel2, 43);
    setPaneSize(Panel4, 4);
}
