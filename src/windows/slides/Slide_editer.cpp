#include "slides/Slide_editer.h"

#include "controls/Panes.h"

TF_slide_editer *F_slide_editer = nullptr;

TF_slide_editer::TF_slide_editer()
{
    setupUi(this);
    setPaneSize(GroupBox63, 90);
    setPaneSize(Panel5, 420);
    setPaneSize(GroupBox46, 195);
}
