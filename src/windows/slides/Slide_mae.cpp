#include "slides/Slide_mae.h"

#include "controls/Panes.h"

TF_slide_mae *F_slide_mae = nullptr;

TF_slide_mae::TF_slide_mae()
{
    setupUi(this);
    setPaneSize(Panel2, 90);
}
