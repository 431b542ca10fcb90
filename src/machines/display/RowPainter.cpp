#include "display/RowPainter.h"

#include "display/ColumnPainter.h"
#include "display/Outline.h"

#include <QFontMetricsF>
#include <QGlyphRun>
#include <QPainter>
#include <QTextLayout>

#include <algorithm>
#include <cmath>

namespace {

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

/// The painter draws large letters as one shape, which takes far longer for a whole row than letter by
/// letter.
void drawText(QPainter &painter, const QPointF &baseline, const QString &text)
{
    const QFont &font = painter.font();
    if (font.underline() || font.strikeOut()) { // along the whole text
        painter.drawText(baseline, text);
        return;
    }
    QTextLayout layout(text, font);
    layout.beginLayout();
    layout.createLine();
    layout.endLayout();
    const QPointF top = baseline - QPointF(0, layout.lineAt(0).ascent());
    for (const QGlyphRun &run : layout.glyphRuns()) {
        QGlyphRun letter = run;
        for (qsizetype i = 0; i < run.glyphIndexes().size(); ++i) {
            letter.setGlyphIndexes({run.glyphIndexes()[i]});
            letter.setPositions({run.positions()[i]});
            painter.drawGlyphRun(top, letter);
        }
    }
}

void paintTexts(QPainter &painter, const RowLayout &layout, const RowOptions &options)
{
    QFont font = rowFont(options.font);
    for (const PlacedText &text : layout.texts) {
        font.setPixelSize(text.pixelSize);
        painter.setFont(font);
        painter.setPen(text.colour);
        drawText(painter, {text.box.x(), text.box.y() + QFontMetricsF(font).ascent()}, text.text);
    }
}

/// Slanted and accented characters reach out of their boxes, and so does the outline.
int marginAround(const RowOptions &options)
{
    return outlineWidth(options) + rowFont(options.font).pixelSize() / 4 + 1;
}

/// A transparent picture for what stands in these bounds, as far as the display can show it.
RowPicture pictureFor(const QRect &bounds, int margin, const QSize &display, qreal pixelRatio)
{
    const QRect seen(QPoint(-display.width(), -display.height()), 3 * display);
    const QRect area = bounds.adjusted(-margin, -margin, margin, margin) & seen;
    if (bounds.isEmpty() || area.isEmpty())
        return {};
    QImage image((QSizeF(area.size()) * pixelRatio).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.setDevicePixelRatio(pixelRatio);
    image.fill(Qt::transparent);
    return {image, area.topLeft()};
}

/// Every frame draws all that there is: nothing empty is kept above and below.
RowPicture trimmed(const RowPicture &picture)
{
    const QImage &image = picture.image;
    const auto isEmpty = [&image](int y) {
        const auto *line = reinterpret_cast<const QRgb *>(image.constScanLine(y));
        return std::all_of(line, line + image.width(), [](QRgb pixel) { return pixel == 0; });
    };
    int top = 0;
    int bottom = image.height();
    while (top < bottom && isEmpty(top))
        ++top;
    while (top < bottom && isEmpty(bottom - 1))
        --bottom;
    if (top == bottom)
        return {};
    return {image.copy(0, top, image.width(), bottom - top),
            picture.at + QPointF(0, top / image.devicePixelRatio())};
}

RowPicture paintHorizontal(const RowContent &row, const RowOptions &options, const QSize &display)
{
    const RowLayout layout = layOutRow(row, options, display.width());
    RowPicture picture = pictureFor(boundsOf(layout), marginAround(options), display, options.pixelRatio);
    if (picture.image.isNull())
        return {};
    {
        QPainter painter(&picture.image);
        painter.translate(-picture.at);
        paintTexts(painter, layout, options);
    }
    drawOutline(picture.image, qRound(outlineWidth(options) * options.pixelRatio), options.outlineColour);
    QPainter painter(&picture.image);
    painter.translate(-picture.at);
    paintPictures(painter, layout, options);
    return picture;
}

RowPicture paintVertical(const RowContent &row, const RowOptions &options, const QSize &display)
{
    const QFont font = rowFont(options.font);
    const std::vector<ColumnPiece> column = layOutColumn(row.text, font);
    if (column.empty())
        return {};
    const int length = int(std::ceil(column.back().top + column.back().length));
    const QRect bounds(-font.pixelSize(), rowMargin, font.pixelSize(), length);
    RowPicture picture = pictureFor(bounds, marginAround(options), display, options.pixelRatio);
    if (picture.image.isNull())
        return {};
    {
        QPainter painter(&picture.image);
        painter.translate(-picture.at + QPoint(0, rowMargin));
        painter.setPen(options.textColour);
        paintColumn(painter, column, font);
    }
    drawOutline(picture.image, qRound(outlineWidth(options) * options.pixelRatio), options.outlineColour);
    return picture;
}

} // namespace

RowPicture paintRow(const RowContent &row, const RowOptions &options, const QSize &display)
{
    return trimmed(options.vertical ? paintVertical(row, options, display)
                                    : paintHorizontal(row, options, display));
}
