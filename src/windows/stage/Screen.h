#pragma once

#include "display/CaptionWriter.h"
#include "display/DisplayRenderer.h"
#include "display/SmoothScroll.h"

#include <QTimer>

/// What the audience sees. The captions are drawn into one picture, which the main window, its frameless
/// display and the second monitor all show; the scroll clock moves them.
class Screen : public QObject
{
    Q_OBJECT

public:
    explicit Screen(CaptionWriter &captions);

    const QImage &picture() const { return drawing; }
    QSize size() const;

    /// Draws again with the options of the moment, once for all changes made until then.
    void redraw() { redrawSoon.start(); }

    /// The captions take the size of the whole window, or that of the panel again. Returns when the picture
    /// is drawn, so that nobody sees the wrong one.
    void setFrameless(bool on);
    /// What stands around the picture while a window is larger.
    void setMargins(const QColor &colour);

    /// New rows come in, in the way that the options say.
    void followText();
    /// Rows were taken away from the end.
    void followShorterText();
    /// The end of the text stands there at once, with so many empty rows below it.
    void showEnd(int emptyRows = 0);

    /// The captions come in as fast as the option says, however many wait.
    void endAcceleration();
    /// While someone draws on the display, it stands still.
    void holdScroll();
    void releaseScroll();

    SmoothScroll scroll;

    /// The frameless display or the second monitor shows the captions, and not the panel of the main window.
    bool FramelessOn = false;
    /// The line of the text that the karaoke window marks.
    int KaraokeLine = 20;

signals:
    void resized();
    /// The picture stays as it is until something changes.
    void cameToRest();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void followLook();
    void placeCanvases();
    void redrawNow();
    void wrapText();
    DisplayFrame frame();
    void draw();
    void tellReaders(const DisplayFrame &shown);
    void tick();
    void awaitNextFrame();

    CaptionWriter &captions;
    DisplayRenderer renderer;
    QImage drawing;
    QTimer redrawSoon;
    QTimer nextFrame;
    bool ScrollHeld = false;
};
