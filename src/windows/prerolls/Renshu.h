#pragma once

#include "platform/Timer.h"
#include "ui_Renshu.h"

/// The typing practice.
class TF_renshu : public QWidget, public Ui::Renshu
{
    Q_OBJECT

public:
    TF_renshu();

    Timer Timer1;
    Timer Timer2;
};

extern TF_renshu *F_renshu;
