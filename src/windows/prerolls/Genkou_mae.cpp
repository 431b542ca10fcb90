#include "prerolls/Genkou_mae.h"

#include "controls/Panes.h"

TFgenkou_mae *Fgenkou_mae = nullptr;

TFgenkou_mae::TFgenkou_mae()
{
    setupUi(this);
    // At first the text has the little room there is; the options are pulled out from the left.
    setPaneSize(Panel5, 0);
    setPaneSize(Panel7, 0);
    setPaneSize(Panel8, 26);
    setPaneSize(Panel15, 26);
    setPaneSize(Panel19, 26);
}
