#pragma once

#include "platform/Timer.h"
#include "ui_Sub_input_qa.h"

/// The sub input window: a second input box, and texts with their readings.
class TFsub_input_qa : public QWidget, public Ui::Sub_input_qa
{
    Q_OBJECT

public:
    TFsub_input_qa();

    Timer Timer1;
};

extern TFsub_input_qa *Fsub_input_qa;
