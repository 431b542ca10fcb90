#include "prerolls/Temp_mae_qa.h"

#include "controls/Panes.h"
#include "prerolls/AutoCorrection.h"

TFtemp_mae_qa *Ftemp_mae_qa = nullptr;

TFtemp_mae_qa::TFtemp_mae_qa()
{
    setupUi(this);
    setPaneSize(Panel3, 225);
    setPaneSize(Panel1, 335);
}

TFtemp_mae_qa::~TFtemp_mae_qa() = default;

void TFtemp_mae_qa::begin()
{
    corrections = std::make_unique<AutoCorrection>();
}
