/*
 * Builds the window from its form and then sizes five panes, which exist only after setupUi.
 */
#include "prerolls/Genkou_mae.h"

#include "controls/Panes.h"

TFgenkou_mae *Fgenkou_mae = nullptr;

TFgenkou_mae::TFgenkou_mae()
{
    setupUi(this);
    setPaneSize(Panel5, 110);
    setPaneSize(Panel7, 62);
    setPaneSize(Panel8, 26);
    setPaneSize(Panel15, 26);
    setPaneSize(Panel19, 26);
}
