#include "correction/Kakunin.h"

TFkakunin *Fkakunin = nullptr;

TFkakunin::TFkakunin()
{
    setupUi(this);
}
