#pragma once

#include "slides/SlidePainter.h"
#include "stage/Exhibit.h"

#include <QObject>

/// Slides as the audience sees them. They take the place of the captions; the next caption brings the
/// captions back, with the look that they had.
class SlideDisplay : public QObject, public Exhibit
{
    Q_OBJECT

public:
    SlideDisplay();

    /// Draws a page over the one before, as far as the page doesn't erase it.
    void show(const SlidePage &page);

    void draw(QImage &picture) override;
    QString text() const override { return shownText; }

private:
    void takeOver();
    void returnToCaptions();
    bool placeWindow(const SlideFields<PageField> &page);
    bool erase(const QString &mode);
    void drawBackground(const QString &name);

    /// As large as the desktop: whatever size the window takes, the page goes on there.
    QImage sheet;
    QImage background;
    SlidePainter painter;
    QString shownText;
};
