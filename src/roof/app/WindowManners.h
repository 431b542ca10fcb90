#pragma once

#include <QObject>

/// How the windows of the program behave on the desktop, as far as the options of the main window decide it:
/// which ones stay in front, whether they have frames, and whether they can be minimised.
class WindowManners : public QObject
{
    Q_OBJECT

public:
    WindowManners();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void followFronts();
    static void setFrames(bool framed);
};
