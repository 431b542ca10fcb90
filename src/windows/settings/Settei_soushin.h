#pragma once

#include "controls/Dialogs.h"
#include "platform/Timer.h"
#include "ui_Settei_soushin.h"

/// Sends display settings to the partner.
class TFsettei_soushin : public QWidget, public Ui::Settei_soushin
{
    Q_OBJECT

public:
    TFsettei_soushin();

    Timer Timer2;
    ColorDialog ColorDialog1;
};

extern TFsettei_soushin *Fsettei_soushin;
