#include "slides/Tabletennis1.h"

TFtabletennis1 *Ftabletennis1 = nullptr;

TFtabletennis1::TFtabletennis1()
{
    setupUi(this);
}
