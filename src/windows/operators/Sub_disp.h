#pragma once

#include "ui_Sub_disp.h"

/// The display on a second monitor.
class TFsub_disp : public QWidget, public Ui::Sub_disp
{
    Q_OBJECT

public:
    TFsub_disp();

protected:
    void closeEvent(QCloseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
};

extern TFsub_disp *Fsub_disp;
