#include "display/Backdrop.h"

void Backdrop::paint(QPainter &painter, const DisplayOptions &options, const QSize &display)
{
    const QImage &picture = options.backgroundPicture;
    if (picture.isNull() || !options.stretchBackground) {
        painter.fillRect(QRect(QPoint(), display), options.backgroundColour);
        painter.drawImage(0, 0, picture);
        return;
    }
    if (stretched.size() != display || source != picture.cacheKey() ||
        behindSource != options.backgroundColour) {
        source = picture.cacheKey();
        behindSource = options.backgroundColour;
        stretched = QImage(display, QImage::Format_RGB32);
        stretched.fill(behindSource);
        QPainter(&stretched)
            .drawImage(0, 0, picture.scaled(display, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    }
    painter.drawImage(0, 0, stretched);
}
