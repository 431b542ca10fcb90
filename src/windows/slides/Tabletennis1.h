#pragma once

#include "ui_Tabletennis1.h"

/// The pre-roll of fixed-layout slides.
class TFtabletennis1 : public QWidget, public Ui::Tabletennis1
{
    Q_OBJECT

public:
    TFtabletennis1();
};

extern TFtabletennis1 *Ftabletennis1;
