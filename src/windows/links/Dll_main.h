#pragma once

#include "ui_Dll_main.h"

/// Starts companion programs and plug-ins.
class TF_DLL_main : public QWidget, public Ui::Dll_main
{
    Q_OBJECT

public:
    TF_DLL_main();
};

extern TF_DLL_main *F_DLL_main;
