#include "display/RowPainter.h"

#include "display/Outline.h"

#include <QFontMetricsF>
#include <QPainter>

#include <algorithm>

namespace {

/// An outline wider than this would close the gaps inside the characters of the row.
int outlineWidth(const RowOptions &options)
{
    const int widest = std::max(1, rowFont(options).pixelSize() / 6);
    return options.outline ? std::min(std::abs(std::max(options.outlineWidth, -widest)), widest) : 0;
}

QImage transparent(const QSize &size)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

QRect boundsOf(const RowLayout &layout)
{
    QRectF bounds;
    for (const PlacedText &text : layout.texts)
        bounds |= text.box;
    for (const PlacedPicture &picture : layout.pictures)
        bounds |= picture.box;
    return bounds.toAlignedRect();
}

void paintPictures(QPainter &painter, const RowLayout &layout, const RowOptions &options)
{
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    // Each goes behind what is there already, so the last comes first.
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
    for (auto picture = layout.pictures.rbegin(); picture != layout.pictures.rend(); ++picture)
        painter.drawImage(picture->box, options.pictures[size_t(picture->slot)]);
}

void paintTexts(QPainter &painter, const RowLayout &layout, const RowOptions &options)
{
    QFont font = rowFont(options);
    for (const PlacedText &text : layout.texts) {
        font.setPixelSize(text.pixelSize);
        painter.setFont(font);
        painter.setPen(text.colour);
        painter.drawText(QPointF(text.box.x(), text.box.y() + QFontMetricsF(font).ascent()), text.text);
    }
}

} // namespace

RowPicture paintRow(const RowContent &row, const RowOptions &options, const QSize &display)
{
    const RowLayout layout = layOutRow(row, options);
    const int rim = outlineWidth(options);
    // Slanted and accented characters reach out of their boxes.
    const int margin = rim + rowFont(options).pixelSize() / 4 + 1;
    const QRect seen(0, -display.height(), display.width(), 3 * display.height());
    const QRect bounds = boundsOf(layout);
    if (bounds.isEmpty())
        return {};
    const QRect area = bounds.adjusted(-margin, -margin, margin, margin) & seen;
    if (area.isEmpty())
        return {};

    QImage image = transparent(area.size());
    {
        QPainter painter(&image);
        painter.translate(-area.topLeft());
        paintTexts(painter, layout, options);
    }
    drawOutline(image, rim, options.outlineColour);
    if (!layout.pictures.empty()) {
        QPainter painter(&image);
        painter.translate(-area.topLeft());
        paintPictures(painter, layout, options);
    }
    return {image, area.topLeft()};
}
