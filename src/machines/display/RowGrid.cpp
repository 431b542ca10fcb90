/*
 * Turns row numbers into places on the display. The constructor fixes pitch, offset and last row
 * for one frame, and edge() derives the leading edge from them, on which the other calculations
 * rest. Places are counted in 64 bits and clamped before they become int.
 */
#include "display/RowGrid.h"

#include "display/RowLayout.h"

#include <algorithm>

namespace {
constexpr qint64 farAway = 100'000;
} // namespace

RowGrid::RowGrid(const DisplayOptions &options, const DisplayFrame &frame, const QSize &display)
    : size(display),
      vertical(options.row.vertical),
      pitch(std::max(1, options.linePitch)),
      offset(frame.offset),
      lastRow(frame.rows.size() - 1),
      rowReach(4 * rowFont(options.row.font).pixelSize())
{
}

int RowGrid::edge(int row) const
{
    // With pitch 50, offset 10 and last row 3, horizontal row 2 stands at 90 and vertical row 1 at
    // 110.
    const qint64 place = vertical ? (lastRow - row) * pitch + offset : row * pitch - offset;
    return int(std::clamp(place, -farAway, farAway));
}

QPoint RowGrid::pixel(int row, const QPointF &place, qreal pixelRatio) const
{
    const int way = int(std::clamp(offset, -farAway, farAway));
    const QPointF moved = vertical ? QPointF(way, 0) : QPointF(0, -way);
    const QPointF corner = vertical ? QPointF(edge(row), 0) : QPointF(0, edge(row));
    // The row's place without the offset and the way it has moved are rounded apart, so that rows
    // move by the same whole number of pixels.
    return (pixelRatio * (corner - moved + place)).toPoint() + (pixelRatio * moved).toPoint();
}

qreal RowGrid::entrance(qreal textTop, qreal textHeight) const
{
    const qreal way = qreal(offset) / qreal(pitch);
    return edge(int(lastRow)) + qreal(offset) + textTop + way * std::max(0.0, textHeight - qreal(pitch));
}

QLine RowGrid::ruleAlong(int row) const
{
    return vertical ? QLine(edge(row), rowMargin, edge(row), size.height() - rowMargin)
                    : QLine(rowMargin, edge(row), size.width() - rowMargin, edge(row));
}

QRect RowGrid::past(int row) const
{
    return vertical ? QRect(edge(row), 0, size.width() - edge(row), size.height())
                    : QRect(0, 0, size.width(), edge(row));
}

QRect RowGrid::room(int row, int percent) const
{
    const int width = int(std::min(pitch, farAway));
    return vertical ? QRect(edge(row) - width, 0, width, size.height() * percent / 100)
                    : QRect(0, edge(row), size.width() * percent / 100, width);
}

bool RowGrid::shows(int row) const
{
    const int length = vertical ? size.width() : size.height();
    // A font of 40 pixels gives a reach of 160: on a length of 600, edges from -159 to 759 count.
    return edge(row) > -rowReach && edge(row) < length + rowReach;
}
