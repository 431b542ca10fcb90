#pragma once

#include "display/CaptionWriter.h"
#include "display/DisplayRenderer.h"
#include "display/SmoothScroll.h"
#include "stage/Exhibit.h"

#include <QObject>
#include <QTimer>

class Screen;

/// The captions as the audience sees them. The scroll clock moves them.
class ScrollingCaptions : public QObject, public Exhibit
{
    Q_OBJECT

public:
    ScrollingCaptions(Screen &screen, CaptionWriter &captions);

    /// New rows come in, in the way that the options say.
    void followText();
    /// Rows were taken away from the end.
    void followShorterText();
    /// All text stands above the display.
    bool isEmpty() const;
    /// The end of the text stands there at once. After the display was cleared, that is at the top until it
    /// is full again.
    void showEnd();
    /// The reader scrolls by hand ("停止(手動ｽｸﾛｰﾙ)"): the display ends above this row of the text.
    void showUpTo(int row);

    /// The captions come in as fast as the option says, however many wait.
    void endAcceleration();
    /// While someone draws on the display, it stands still.
    void holdScroll();
    void releaseScroll();

    SmoothScroll scroll;

    /// The line of the text that the karaoke window marks.
    int KaraokeLine = 20;

    void draw(QImage &picture) override;
    bool isMoving() const override { return scroll.isRunning(); }
    QString text() const override;

signals:
    /// Before the next frame is drawn: whoever stands between the captions moves with them.
    void movedUp(int pixels);

private:
    void followLook();
    int roomLeft() const;
    void fitToScreen();
    DisplayFrame frame();
    void tick();
    void paintAhead();
    void awaitNextFrame();

    Screen &screen;
    CaptionWriter &captions;
    DisplayRenderer renderer;
    DisplayFrame shown;
    QTimer nextFrame;
    bool ScrollHeld = false;
};
