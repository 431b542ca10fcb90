/*
 * Paints a frame in layers: the backdrop, the pictures of the rows, the ruled lines and last the
 * karaoke bar, which tints whatever stands there by then. draw() makes one RowGrid for the frame,
 * and the steps after the backdrop take their places from it. Display codes are carried from row
 * to row, and the state behind the last one is kept, so that paintAhead() can have the next row's
 * picture made before its frame comes.
 */
#include "display/DisplayRenderer.h"

#include <QPainter>

#include <algorithm>
#include <limits>
#include <utility>

namespace {

void drawRules(const DisplayOptions &options, const DisplayFrame &frame, const RowGrid &grid, QImage &canvas)
{
    QPainter painter(&canvas);
    // In whole numbers, 32 pixels give 24 and then a width of 3. It is at least 1, because 0 would
    // mean Qt's cosmetic pen.
    const int width = std::max(1, rowFont(options.row.font).pixelSize() * 72 / 96 / 8);
    painter.setPen(QPen(options.row.textColour, width, Qt::SolidLine, Qt::FlatCap));
    for (const int row : frame.rules)
        painter.drawLine(grid.ruleAlong(row));
}

/// Adds the colour to what stands there: white stays white. Every frame of a song does this, and QPainter
/// takes four times as long.
void addColour(QImage &canvas, const QRect &place, const QColor &colour)
{
    // The place is in layout units and the canvas in pixels. Cutting it to the canvas keeps
    // scanLine() within the image, which must have 32 bits to a pixel.
    const qreal ratio = canvas.devicePixelRatio();
    const QRect pixels =
        QRectF(QPointF(place.topLeft()) * ratio, QSizeF(place.size()) * ratio).toRect() & canvas.rect();
    const QRgb added = colour.rgb();
    for (int y = pixels.top(); y <= pixels.bottom(); ++y) {
        QRgb *line = reinterpret_cast<QRgb *>(canvas.scanLine(y)) + pixels.left();
        std::for_each(line, line + pixels.width(), [added](QRgb &pixel) { pixel |= added; });
    }
}

/// Tints the rows before the karaoke line, and the line as far as it has been sung.
void drawKaraokeBar(QImage &canvas, const KaraokeMarks &karaoke, const RowGrid &grid)
{
    addColour(canvas, grid.past(karaoke.row), karaoke.barColour);
    addColour(canvas, grid.room(karaoke.row, std::clamp(karaoke.barPercent, 0, 100)), karaoke.barColour);
}

/// How many characters of a row the character karaoke has reached.
int sungCharacters(const KaraokeMarks &karaoke, int row)
{
    // With the karaoke line at row 5 and a count of 3, row 3 is recoloured whole, row 4 up to 3
    // characters and row 5 not at all.
    if (!karaoke.characters || row >= karaoke.row)
        return 0;
    return row < karaoke.row - 1 ? std::numeric_limits<int>::max() : std::max(0, karaoke.characterCount);
}

} // namespace

void DisplayRenderer::draw(const DisplayOptions &options, const DisplayFrame &frame, QImage &canvas)
{
    if (canvas.isNull())
        return;
    const QSize display = canvas.deviceIndependentSize().toSize();
    const RowGrid grid(options, frame, display);
    backdrop.paint(options, canvas);
    drawRows(options, frame, grid, canvas);
    drawRules(options, frame, grid, canvas);
    if (frame.karaoke.bar && frame.karaoke.row >= 0)
        drawKaraokeBar(canvas, frame.karaoke, grid);
}

// Relies on the codes and colours that the last draw() left for the row behind its frame.
void DisplayRenderer::paintAhead(const QString &row)
{
    following.text = row;
    keptRows.picture(following);
}

void DisplayRenderer::drawRows(const DisplayOptions &options, const DisplayFrame &frame, const RowGrid &grid,
                               QImage &canvas)
{
    const bool coded = options.row.codes && !options.row.vertical;
    CodeState state = frame.start;
    const qreal ratio = canvas.devicePixelRatio();
    QPainter painter(&canvas);
    painter.scale(1 / ratio, 1 / ratio); // pixel for pixel: only that is fast, whatever the ratio is
    keptRows.beginFrame(options.row, grid.display());
    const auto contentOf = [&](int row) {
        RowContent content;
        content.text = frame.rows.value(row);
        if (coded) {
            content.start = std::exchange(state, stateAfter(content.text, state));
            content.sungCharacters = sungCharacters(frame.karaoke, row);
            content.sungColour = frame.karaoke.characterColour;
        }
        return content;
    };
    for (int row = 0; row < frame.rows.size(); ++row) {
        // This has to run once for every row in order, even for one that isn't shown: each call
        // moves the codes on by a row.
        const RowContent content = contentOf(row);
        if (!grid.shows(row))
            continue;
        const auto &[image, at] = keptRows.picture(content);
        if (frame.lastComesIn && row == frame.rows.size() - 1) {
            if (frame.offset == 0)
                continue; // it waits, painted already
            // The clip needn't be taken off again, as no row follows.
            if (!options.row.vertical)
                painter.setClipRect(
                    QRectF(0, 0, canvas.width(), ratio * grid.entrance(at.y(), image.height() / ratio)));
        }
        painter.drawImage(QRect(grid.pixel(row, at, ratio), image.size()), image);
    }
    keptRows.endFrame();
    // There is no text at this index yet, but the content takes up the codes where the frame ends.
    following = contentOf(int(frame.rows.size()));
}
