#pragma once

#include "slides/FramePage.h"
#include "slides/SlideFilm.h"
#include "slides/SlidePlace.h"
#include "slides/SlideSequence.h"
#include "stage/Exhibit.h"

/// Slides as the audience sees them. They take the place of the captions; the next caption brings the
/// captions back, in the place that they had.
class SlideDisplay : public QObject, public Exhibit
{
    Q_OBJECT

public:
    SlideDisplay();

    /// Draws a page over the one before, as far as the page doesn't erase it.
    void show(const SlidePage &page) { show(page, sequenceOf(page)); }
    /// The page that was drawn last has changed. It takes the place of the old one.
    void showAgain(const SlidePage &page) { showAgain(page, sequenceOf(page)); }
    // The same for somebody whose pages go on from one another only.
    void show(const SlidePage &page, SlideSequence &sequence) { show(page, sequence, false); }
    void showAgain(const SlidePage &page, SlideSequence &sequence);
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

    SlideSequence &sequenceOf(const SlidePage &page) { return isFramePage(page) ? tables : slides; }
    void show(const SlidePage &page, SlideSequence &sequence, bool again);
    /// Returns the first line that can't be drawn.
    std::optional<QString> drawShown();
    /// The display has another size now.
    void fitAgain();
    void erase();
    void takeOver();
    void saveCaptionSettings();
    void fitPage(const QSize &size);
    void fitSheet();
    void drawBackground(const QString &name);

    struct State
    {
        QImage sheet;
        QColor ground;
        QImage background;
        // A page made for another size than the display's fills it as far as it can.
        QSize display;
        QSize page;
        qreal zoom = 1;
        QPoint corner;
    };
    SlideSequence slides;
    SlideSequence tables; ///< in their frames stands no text to go on from
    State now;
    State before; ///< the last page
    SlidePage shown;
    SlideSequence *shownOf = nullptr; ///< none after everything was erased
    QTimer fitsSoon;
    QString shownText;

    SlidePlace place;
};
