#pragma once

#include "ui_Sub_disp.h"

/// The display on a second monitor. While that isn't connected it waits unseen: the desktop would lay it over
/// the operator's windows.
class TFsub_disp : public QWidget, public Ui::Sub_disp
{
    Q_OBJECT

public:
    TFsub_disp();

    void setVisible(bool visible) override;
    /// It is seen, or waits.
    bool isWanted() const { return wanted; }

    /// With its frame. No monitor need be there yet.
    void setPlace(QRect place);
    /// Until it gets a place again.
    void loseMonitor();

protected:
    void closeEvent(QCloseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void showOrWait();

    bool wanted = false;
    bool hasMonitor = true;
    bool waits = false;
};

extern TFsub_disp *Fsub_disp;
