/*
 * Keeps a hand-drawn picture in an image whose pixels may be finer than the coordinates of the
 * pen. Callers count in device-independent pixels throughout; QPainter converts them by the
 * image's ratio, while scrolling moves raw rows and converts by itself.
 */
#include "operators/DrawingSheet.h"

#include <QPainter>

void DrawingSheet::clear(QSize size, const QColor &paper, qreal pixelRatio)
{
    drawing = QImage((QSizeF(size) * pixelRatio).toSize(), QImage::Format_RGB32);
    drawing.setDevicePixelRatio(pixelRatio);
    drawing.fill(paper);
}

void DrawingSheet::lineTo(QPoint point, const Pen &pen)
{
    QPainter painter(&drawing);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(pen.colour, pen.width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    if (place == point)
        painter.drawPoint(point);
    else
        painter.drawLine(place, point);
    place = point;
}

void DrawingSheet::scrollUp(int pixels, const QColor &paper)
{
    // At a ratio of 1.5, 10 pixels are 15 rows of the image.
    const int rows = std::min(qRound(pixels * drawing.devicePixelRatio()), drawing.height());
    if (rows <= 0)
        return;
    uchar *bits = drawing.bits();
    const qsizetype moved = drawing.bytesPerLine() * (drawing.height() - rows);
    // Source and target overlap, which memcpy would not allow.
    std::memmove(bits, bits + drawing.bytesPerLine() * rows, moved);
    QPainter(&drawing).fillRect(QRect(0, size().height() - pixels, size().width(), pixels), paper);
    // The pen moves along, so the next stroke joins the drawing where it left off.
    place.ry() -= pixels;
}
