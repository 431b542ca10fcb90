#include "correction/Teisei.h"

TF_teisei *F_teisei = nullptr;

TF_teisei::TF_teisei()
{
    setupUi(this);
}
