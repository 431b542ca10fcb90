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

    /// In the dots that an operator counts: the corner of its frame, and the size of the display within. No
    /// monitor need be there yet.
    QRect place() const;
    void setPlace(QRect dots);
    /// Until it gets a place again.
    void loseMonitor();

protected:
    void closeEvent(QCloseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void showOrWait();

    QPoint awaitedCorner; ///< Qt can't tell the dots of a monitor that isn't there
    bool wanted = false;
    bool hasMonitor = true;
    bool waits = false;
};

extern TFsub_disp *Fsub_disp;
