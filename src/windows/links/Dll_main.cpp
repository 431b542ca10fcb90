#include "links/Dll_main.h"

TF_DLL_main *F_DLL_main = nullptr;

TF_DLL_main::TF_DLL_main()
{
    setupUi(this);
}
