/*
 * Builds the window; Panel1 exists only after setupUi(), so its size follows.
 */
#include "app/Wa_stop_moni.h"

#include "controls/Panes.h"

TFwa_stop_moni *Fwa_stop_moni = nullptr;

TFwa_stop_moni::TFwa_stop_moni()
{
    setupUi(this);
    setPaneSize(Panel1, 33);
}
