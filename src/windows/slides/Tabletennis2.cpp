#include "slides/Tabletennis2.h"

TFtabletennis2 *Ftabletennis2 = nullptr;

TFtabletennis2::TFtabletennis2()
{
    setupUi(this);
}
