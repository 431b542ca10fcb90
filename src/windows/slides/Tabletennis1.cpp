#include "slides/Tabletennis1.h"

TFtabletennis1 *Ftabletennis1 = nullptr;

TFtabletennis1::TFtabletennis1()
{
    setupUi(this);
    resize(width(), height() + 30); // the last frame stands at the lower edge
}
