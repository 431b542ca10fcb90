#include "correction/Shusei_moni.h"

TFshusei_moni *Fshusei_moni = nullptr;

TFshusei_moni::TFshusei_moni()
{
    setupUi(this);
}
