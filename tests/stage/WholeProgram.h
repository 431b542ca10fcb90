#pragma once

#include "TestMain.h"

#include "app/Msg_box.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Unit1.h"
#include "app/UserLevel.h"
#include "app/Windows.h"

/// The program as it stands before its user, without a network.
class WholeProgram
{
    Windows windows;

public:
    WholeProgram()
    {
        prepareMainWindow(Edition{.icon = "", .showsDecryptionPage = false});
        ApplyUserLevel(UserLevel::Expert);
        orvo2e->Edit11->setText("1"); // captions come in fast
        orvo2e->show();
        orvo2e->StartupReady = true;
    }

    static QString messages() { return F_msg_box->RichEdit1->toPlainText(); }
};
