/*
 * Fills the canvas with the background colour and lays the picture over it, in its own size at the
 * top left or stretched. The stretched result is kept, so that most frames cost one copy.
 */
#include "display/Backdrop.h"

#include <QPainter>

#include <cstring>

void Backdrop::paint(const DisplayOptions &options, QImage &canvas)
{
    const QImage &picture = options.backgroundPicture;
    if (picture.isNull() || !options.stretchBackground) {
        canvas.fill(options.backgroundColour);
        if (!picture.isNull())
            QPainter(&canvas).drawImage(0, 0, picture);
        return;
    }
    // The colour counts too, as it shows through transparent parts of the picture.
    if (stretched.size() != canvas.size() || source != picture.cacheKey() ||
        behindSource != options.backgroundColour) {
        source = picture.cacheKey();
        behindSource = options.backgroundColour;
        stretched = QImage(canvas.size(), canvas.format());
        stretched.fill(behindSource);
        QPainter(&stretched)
            .drawImage(0, 0, picture.scaled(canvas.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    }
    // Each frame needs all of it, and nothing is as fast as a plain copy.
    std::memcpy(canvas.bits(), stretched.constBits(), size_t(canvas.sizeInBytes()));
}
