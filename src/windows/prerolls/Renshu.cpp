#include "prerolls/Renshu.h"

TF_renshu *F_renshu = nullptr;

TF_renshu::TF_renshu()
{
    setupUi(this);
}
