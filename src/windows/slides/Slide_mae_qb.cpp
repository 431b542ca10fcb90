#include "slides/Slide_mae_qb.h"

#include "controls/Panes.h"

TF_slide_mae_qb *F_slide_mae_qb = nullptr;

TF_slide_mae_qb::TF_slide_mae_qb()
{
    setupUi(this);
    resize(700, 510);
    setPaneSize(Panel1, 150);
    setPaneSize(Panel3, 90);
}
