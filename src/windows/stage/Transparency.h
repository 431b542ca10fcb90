#pragma once

#include <QObject>

class Screen;

/// "透明": what lies behind the display shines through, as a whole or only where no caption stands. Needs a
/// desktop that mixes its windows, as all but the plainest do.
class Transparency : public QObject
{
    Q_OBJECT

public:
    explicit Transparency(Screen &screen);

private:
    void fade();
    void keyBackground();

    Screen &screen;
};
