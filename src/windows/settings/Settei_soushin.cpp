#include "settings/Settei_soushin.h"

TFsettei_soushin *Fsettei_soushin = nullptr;

TFsettei_soushin::TFsettei_soushin()
{
    setupUi(this);
}
