#pragma once

#include "ui_Log_viewer2.h"

/// A small window that the log viewer shows beside the pointer.
class TFlog_viewer2 : public QWidget, public Ui::Log_viewer2
{
    Q_OBJECT

public:
    TFlog_viewer2();
};

extern TFlog_viewer2 *Flog_viewer2;
