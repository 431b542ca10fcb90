#include "slides/Slide_mae.h"

#include "controls/Panes.h"

TF_slide_mae *F_slide_mae = nullptr;

TF_slide_mae::TF_slide_mae()
{
    setupUi(this);
    resize(830, 505);
    setPaneSize(Panel2, 130);
}
