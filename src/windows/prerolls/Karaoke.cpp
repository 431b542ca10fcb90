#include "prerolls/Karaoke.h"

#include "controls/Panes.h"

TFkaraoke *Fkaraoke = nullptr;

TFkaraoke::TFkaraoke()
{
    setupUi(this);
    setPaneSize(Panel2, 190);
    setPaneSize(Panel4, 98);
}
