#pragma once

#include "ui_Log_viewer2.h"

/// Never shown: its box holds the text with which the log viewer begins, and the look of what is read there.
class TFlog_viewer2 : public QWidget, public Ui::Log_viewer2
{
    Q_OBJECT

public:
    TFlog_viewer2();
};

extern TFlog_viewer2 *Flog_viewer2;
