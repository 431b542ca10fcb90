#pragma once

#include "ui_Pad_input.h"

/// The handwriting pad.
class TFpad_input : public QWidget, public Ui::Pad_input
{
    Q_OBJECT

public:
    TFpad_input();
};

extern TFpad_input *Fpad_input;
