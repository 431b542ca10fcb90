#pragma once

#include <QObject>

class Stage;

/// The window that carries the captions to a second monitor or a projector, while the operator keeps the
/// main window to work in.
class SecondMonitor : public QObject
{
    Q_OBJECT

public:
    explicit SecondMonitor(Stage &stage);

private:
    void choose(bool on);
    void show();
    void hide();
    /// Brings the window to the place and size that the boxes say.
    void place();

    Stage &stage;
};
