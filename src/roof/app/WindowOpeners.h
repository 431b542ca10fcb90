#pragma once

#include <QObject>

/// Brings the other windows to the front: by the buttons of the main window's pages, and by Ctrl and a
/// key from anywhere in the program, also while someone types.
class WindowOpeners : public QObject
{
    Q_OBJECT

public:
    WindowOpeners();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void followButtons();
};
