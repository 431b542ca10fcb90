/*
 * Fills the window from its form; the constructor leaves the global pointer untouched.
 */
#include "slides/Slide_editer.h"

TF_slide_editer *F_slide_editer = nullptr;

TF_slide_editer::TF_slide_editer()
{
    setupUi(this);
}
