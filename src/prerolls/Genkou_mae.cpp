#include "prerolls/Genkou_mae.h"

TFgenkou_mae *Fgenkou_mae = nullptr;

TFgenkou_mae::TFgenkou_mae()
{
    setupUi(this);
}
