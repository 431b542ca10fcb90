#pragma once

#include "slides/SlideFilm.h"
#include "slides/SlidePainter.h"
#include "stage/Exhibit.h"

#include <QRect>

class QRadioButton;

/// Slides as the audience sees them. They take the place of the captions; the next caption brings the
/// captions back, with the look and in the place that they had.
class SlideDisplay : public QObject, public Exhibit
{
    Q_OBJECT

public:
    SlideDisplay();

    /// Draws a page over the one before, as far as the page doesn't erase it.
    void show(const SlidePage &page) { show(page, painter); }
    /// The page that was drawn last has changed. It takes the place of the old one.
    void showAgain(const SlidePage &page) { showAgain(page, painter); }
    // The same for somebody whose pages go on from one another only.
    void show(const SlidePage &page, SlidePainter &painter) { show(page, painter, false); }
    void showAgain(const SlidePage &page, SlidePainter &painter);
    /// Leaves nothing but the background colour.
    void clear();
    void returnToCaptions();

    /// The slides fill the main window. Where a second monitor shows them, the window stays as it is.
    void EnterSlideDisplay();
    /// A window that showed slides closes: the captions stand in their frame again, above the input boxes.
    void RestoreMainDisplay();

    void draw(QImage &picture) override;
    QString text() const override { return shownText; }

    SlideFilm film;

private:
    using Fields = SlideFields<PageField>;

    void show(const SlidePage &page, SlidePainter &painter, bool again);
    void erase();
    void takeOver();
    void saveCaptionSettings();
    void leaveOut(const QStringList &newSettings);
    void fitSheet();
    void placeWindow(const QRect &place);
    void fitPage(const QSize &size);
    void drawBackground(const QString &name);

    struct State
    {
        /// As large as the desktop: whatever size the window takes, the page goes on there.
        QImage sheet;
        QColor ground;
        QImage background;
        // A page made for another size than the display's fills it as far as it can.
        QSize wanted; ///< what the pages said
        QSize page;
        qreal zoom = 1;
        QPoint corner;
    };
    SlidePainter painter;
    State now;
    State before; ///< the last page
    QString shownText;

    QStringList captionSettings; ///< empty while captions are shown
    bool hasMovedWindow = false;
    QRadioButton *typists = nullptr; ///< what was chosen before the main window only displayed
};
