#include "slides/SlidePainter.h"

#include "display/ColumnLayout.h"
#include "display/RowPainter.h"
#include "platform/Fonts.h"
#include "text/Colours.h"

#include <QFontMetrics>
#include <QPainter>
#include <QtMath>

#include <cmath>

namespace {

using enum LineField;

// No display shows more, and drawing it would take seconds.
constexpr int farthest = 100000;  // pixels
constexpr int largestFont = 1000; // points
constexpr int widestOutline = 50; // pixels
/// Turned by so many degrees, a line is a column: its characters stand upright.
constexpr int uprightColumn = -90;
// Captions wait while a page is drawn. One that somebody means to be read takes a fiftieth of that, without
// its photos.
constexpr std::chrono::seconds longestDrawing(1);
constexpr std::chrono::seconds longestReading(5);

template<class Number>
bool take(const QString &text, Number &number)
{
    bool isNumber = false;
    const double value = text.toDouble(&isNumber);
    isNumber &= !std::isnan(value);
    if (isNumber)
        number = Number(std::clamp<double>(value, -farthest, farthest));
    return isNumber;
}

/// One side of a line's place: "" as the previous line, "c" behind it, "r1.5" so many lines on, "o-20" so
/// many pixels from it, or a number of its own.
bool takePlace(const QString &field, int behind, int pitch, int &place)
{
    if (field.isEmpty())
        return true;
    const QChar form = field.front();
    double number = 0;
    if (form == u'c')
        place += behind;
    else if (form != u'r' && form != u'o')
        return take(field, place);
    else if (!take(field.sliced(1), number))
        return false;
    else
        place = int(place + number * (form == u'r' ? pitch : 1));
    return true;
}

/// Some points of the place where a text is to stand. A null picture when it lies outside.
QImage groundAt(const QRectF &place, const QImage &sheet)
{
    const QTransform toPixels = QTransform::fromScale(sheet.devicePixelRatio(), sheet.devicePixelRatio());
    const QRect pixels = toPixels.mapRect(place).toAlignedRect() & sheet.rect();
    return pixels.isEmpty() ? QImage() : sheet.copy(pixels).scaled(32, 8);
}

/// Whether the colour stands out from more than a few points of it.
bool isSeenOn(const QImage &ground, QRgb colour)
{
    constexpr double leastContrast = 1.5; // blue on black has 2.4, yellow on white 1.1
    int points = 0;
    for (int y = 0; y < ground.height(); ++y) {
        for (int x = 0; x < ground.width(); ++x)
            points += contrast(ground.pixel(x, y), colour) >= leastContrast;
    }
    return points * 20 > ground.width() * ground.height();
}

QRgb readableOn(const QImage &ground)
{
    const QImage mixed = ground.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    return qGray(mixed.pixel(0, 0)) < 128 ? qRgb(255, 255, 255) : qRgb(0, 0, 0);
}

} // namespace

std::optional<QString> SlidePainter::draw(const SlidePage &page, QImage &sheet)
{
    const SlideFields<PageField> spec(page.spec);
    isAsMade = slideColour(spec[PageField::EraseMode]) && spec[PageField::BackgroundPicture].isEmpty();
    beforePage = previous;
    previous.saysColour = false;
    extent = {0, 0};
    columnWidth = 0;
    reading = {};
    const Clock::time_point start = Clock::now();
    for (const QString &line : page.lines) {
        const Clock::duration drawing =
            Clock::now() - start - std::min<Clock::duration>(reading, longestReading);
        if (drawing > longestDrawing || !draw(Fields(line), sheet))
            return line;
    }
    return {};
}

bool SlidePainter::draw(const Fields &fields, QImage &sheet)
{
    Line line = previous;
    int degrees = 0;
    const QString rotation = fields[Rotation] == u"j" ? QStringLiteral("-90") : fields[Rotation];
    if (!placeLine(fields, line) || !dressLine(fields, line) ||
        (!rotation.isEmpty() && !take(rotation, degrees)))
        return false;

    // Readings are placed from the line that they belong to, and so is the line after them.
    const bool isOffset = fields[LineX].startsWith(u'o') || fields[LineY].startsWith(u'o');
    if (!isOffset)
        previous = line;
    if (!fields[PictureWidth].isEmpty())
        return drawPicture(fields, line, sheet);
    const QString text = fields[LineText];
    const QFont font = rowFont(fontOf(line.fontName, line.fontSize));
    const QFontMetrics metrics(font);
    const QSize size(degrees == uprightColumn ? qCeil(columnLength(text, font))
                                              : metrics.horizontalAdvance(text),
                     metrics.height());
    if (!isOffset) {
        extent = size;
        columnWidth = pixelsOfPoints(line.fontSize);
    }
    drawText(text, line, degrees, size, sheet);
    return true;
}

bool SlidePainter::placeLine(const Fields &fields, Line &line) const
{
    const int column = columnWidth > 0 ? columnWidth : pixelsOfPoints(line.fontSize);
    return takePlace(fields[LineX], extent.width(), -column, line.place.rx()) &&
           takePlace(fields[LineY], extent.width(), extent.height(), line.place.ry());
}

bool SlidePainter::dressLine(const Fields &fields, Line &line) const
{
    if (!fields[FontName].isEmpty())
        line.fontName = fields[FontName];
    if (!fields[FontSize].isEmpty() && !take(fields[FontSize], line.fontSize))
        return false;
    line.fontSize = std::min(line.fontSize, largestFont);
    const QString colour = fields[FontColor];
    if (const std::optional<QRgb> chosen = slideColour(colour)) {
        line.colour = colour.startsWith(u'-') ? std::nullopt : chosen; // nobody chose the desktop's
        line.saysColour = true;
    } else if (!colour.isEmpty() && !colour.startsWith(u'c')) {
        return false;
    }

    if (!fields[PictureWidth].isEmpty()) // the text behind a picture keeps the outline of that before
        return true;
    const QString outline = fields[OutlineColor];
    if (outline.isEmpty()) {
        line.outline.width = 0;
    } else if (!outline.startsWith(u'c')) {
        const std::optional<QRgb> chosen = slideColour(outline);
        if (!chosen || !take(fields[OutlineWidth], line.outline.width))
            return false;
        line.outline.colour = *chosen;
        line.outline.width = std::min(line.outline.width, widestOutline);
    }
    return true;
}

bool SlidePainter::drawPicture(const Fields &fields, const Line &line, QImage &sheet)
{
    QSize size;
    if (!take(fields[PictureWidth], size.rwidth()) || !take(fields[PictureHeight], size.rheight()))
        return false;
    const Clock::time_point start = Clock::now();
    const QImage picture = readPicture(fields[LineText]);
    reading += Clock::now() - start;
    if (picture.isNull()) {
        isAsMade = false;
        return true;
    }
    extent = size;
    columnWidth = pixelsOfPoints(line.fontSize);
    QPainter painter(&sheet);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRect(line.place, size), picture);
    return true;
}

void SlidePainter::drawText(const QString &text, const Line &line, int degrees, const QSize &size,
                            QImage &sheet)
{
    QTransform turned;
    turned.translate(line.place.x(), line.place.y());
    turned.rotate(-degrees);
    const QImage ground = groundAt(turned.mapRect(QRectF(QPointF(), size)), sheet);
    if (ground.isNull())
        return;
    const bool isMeant = isAsMade && line.saysColour;
    const bool isSeen = line.colour && (isMeant || isSeenOn(ground, *line.colour) ||
                                        (line.outline.width > 0 && isSeenOn(ground, line.outline.colour)));
    RowOptions options;
    options.font = fontOf(line.fontName, line.fontSize);
    options.textColour = isSeen ? *line.colour : readableOn(ground);
    options.vertical = degrees == uprightColumn;
    options.pixelRatio = sheet.devicePixelRatio();
    options.outline = line.outline.width > 0;
    options.outlineWidth = line.outline.width;
    options.outlineColour = line.outline.colour;
    RowContent content;
    content.text = text;
    const RowPicture row = paintRow(content, options, sheet.deviceIndependentSize().toSize());

    QPainter painter(&sheet);
    if (options.vertical) { // its characters stand upright
        painter.translate(line.place - QPoint(0, rowMargin));
    } else {
        painter.setRenderHint(QPainter::SmoothPixmapTransform, degrees % 90 != 0);
        painter.setTransform(turned, true);
        painter.translate(-rowMargin, 0);
    }
    painter.drawImage(row.at, row.image);
}
