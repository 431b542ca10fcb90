#include "display/Backdrop.h"

void Backdrop::paint(QPainter &painter, const DisplayOptions &options, const QSize &display)
{
    const QImage &picture = options.backgroundPicture;
    if (picture.isNull() || !options.stretchBackground) {
        painter.setCompositionMode(QPainter::CompositionMode_Source); // also where it is transparent
        painter.fillRect(QRect(QPoint(), display), options.backgroundColour);
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
        painter.drawImage(0, 0, picture);
        return;
    }
    const qreal pixelRatio = painter.device()->devicePixelRatioF();
    const QSize pixels = (QSizeF(display) * pixelRatio).toSize();
    if (stretched.size() != pixels || source != picture.cacheKey() ||
        behindSource != options.backgroundColour) {
        source = picture.cacheKey();
        behindSource = options.backgroundColour;
        stretched = QImage(pixels, QImage::Format_RGB32);
        stretched.fill(behindSource);
        QPainter(&stretched)
            .drawImage(0, 0, picture.scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
        stretched.setDevicePixelRatio(pixelRatio);
    }
    painter.drawImage(0, 0, stretched);
}
