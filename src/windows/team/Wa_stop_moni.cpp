/*
 * Builds the form first, since setupUi creates the panel, memo and buttons that the later calls
 * receive.
 */
#include "team/Wa_stop_moni.h"

#include "controls/Panes.h"

TFwa_stop_moni *Fwa_stop_moni = nullptr;

TFwa_stop_moni::TFwa_stop_moni()
{
    setupUi(this);
    setPaneSize(Panel1, 33);
    look.add({Memo2});
    look.chooseFont(Button1, FontDialog1);
    look.chooseBackground(Button2, ColorDialog1);
}
