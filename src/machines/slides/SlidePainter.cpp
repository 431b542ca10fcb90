#include "slides/SlidePainter.h"

#include "display/ColumnLayout.h"
#include "display/RowPainter.h"
#include "platform/Fonts.h"

#include <QDeadlineTimer>
#include <QFontMetrics>
#include <QPainter>
#include <QtMath>

namespace {

using enum LineField;

// No display shows more, and drawing it would take seconds.
constexpr int farthest = 100000;  // pixels
constexpr int largestFont = 1000; // points
constexpr int widestOutline = 50; // pixels
/// Turned by so many degrees, a line is a column: its characters stand upright.
constexpr int uprightColumn = -90;
/// Captions wait while a page is drawn. One that somebody means to be read takes a fiftieth of that.
constexpr std::chrono::seconds longestDrawing(1);

template<class Number>
bool take(const QString &text, Number &number)
{
    bool isNumber = false;
    const double value = text.toDouble(&isNumber);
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

QRgb readableOn(const QImage &sheet, QPoint place)
{
    const QPoint pixel = (QPointF(place) * sheet.devicePixelRatio()).toPoint();
    const bool isDark = sheet.valid(pixel) && qGray(sheet.pixel(pixel)) < 128;
    return isDark ? qRgb(255, 255, 255) : qRgb(0, 0, 0);
}

} // namespace

std::optional<QString> SlidePainter::draw(const QStringList &lines, QImage &sheet)
{
    beforePage = previous;
    extent = {0, 0};
    columnWidth = 0;
    const QDeadlineTimer patience(longestDrawing);
    for (const QString &line : lines) {
        if (patience.hasExpired() || !draw(Fields(line), sheet))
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
    if (!isOffset) {
        const QFont font = rowFont(fontOf(line.fontName, line.fontSize));
        const QFontMetrics metrics(font);
        const bool isColumn = degrees == uprightColumn;
        extent = {isColumn ? qCeil(columnLength(text, font)) : metrics.horizontalAdvance(text),
                  metrics.height()};
        columnWidth = pixelsOfPoints(line.fontSize);
    }
    drawText(text, line, degrees, sheet);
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
    if (const std::optional<QRgb> chosen = slideColour(colour))
        line.colour = *chosen;
    else if (!colour.isEmpty() && !colour.startsWith(u'c'))
        return false;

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
    const QImage picture = readPicture(fields[LineText]);
    if (picture.isNull())
        return true;
    extent = size;
    columnWidth = pixelsOfPoints(line.fontSize);
    QPainter painter(&sheet);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRect(line.place, size), picture);
    return true;
}

void SlidePainter::drawText(const QString &text, const Line &line, int degrees, QImage &sheet)
{
    RowOptions options;
    options.font = fontOf(line.fontName, line.fontSize);
    options.textColour = line.colour.value_or(readableOn(sheet, line.place));
    options.vertical = degrees == uprightColumn;
    options.pixelRatio = sheet.devicePixelRatio();
    options.outline = line.outline.width > 0;
    options.outlineWidth = line.outline.width;
    options.outlineColour = line.outline.colour;
    RowContent content;
    content.text = text;
    const RowPicture row = paintRow(content, options, sheet.deviceIndependentSize().toSize());

    QPainter painter(&sheet);
    painter.translate(line.place);
    if (options.vertical) {
        painter.translate(0, -rowMargin);
    } else {
        painter.setRenderHint(QPainter::SmoothPixmapTransform, degrees % 90 != 0);
        painter.rotate(-degrees);
        painter.translate(-rowMargin, 0);
    }
    painter.drawImage(row.at, row.image);
}
