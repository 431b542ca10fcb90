#pragma once

#include "slides/SlidePainter.h"

#include <QColor>
#include <QRect>

/// Pages that go on from one another. What a page doesn't say holds from the one before, whatever else stood
/// on the display meanwhile.
struct SlideSequence
{
    explicit SlideSequence(SlidePainter::ReadPicture readPicture) : painter(std::move(readPicture)) {}

    struct Display
    {
        QSize page;    ///< the size for which the pages are made
        QColor ground; ///< while no page has said one, that of the captions
        /// Where the pages want the window, and where it stood without them then.
        QRect window, home;
    };

    /// The next page goes on from where the last one did.
    void takeBack()
    {
        painter.takeBack();
        display = displayBefore;
    }

    SlidePainter painter;
    Display display;
    Display displayBefore; ///< the last page
};
