#pragma once

#include "display/DisplayFrame.h"
#include "display/DisplayOptions.h"

#include <QLine>
#include <QPoint>
#include <QRect>
#include <QSize>

/// Where the rows of a frame stand. Horizontal rows move up. Vertical ones are columns from right to left,
/// which move to the right. The leading edge of a row is its top, or the right side of its column.
class RowGrid
{
public:
    RowGrid(const DisplayOptions &options, const DisplayFrame &frame, const QSize &display);

    QSize display() const { return size; }
    int edge(int row) const;
    /// Where a place in the row lies on a screen with so many pixels to one of the layout. All rows move
    /// alike there, also by halves of those.
    QPoint pixel(int row, const QPointF &place, qreal pixelRatio) const;
    /// How far down the last row is seen while it comes in. Its text, which begins so far from the row's
    /// edge, rises out of the line where it waits. What is higher than a row comes in along with that.
    qreal entrance(qreal textTop, qreal textHeight) const;
    QLine ruleAlong(int row) const;

    /// What lies before the row on its way out.
    QRect past(int row) const;
    /// The room of the row, up to so many hundredths of its length.
    QRect room(int row, int percent) const;

    /// Whether anything of the row can be seen.
    bool shows(int row) const;

private:
    QSize size;
    bool vertical;
    qint64 pitch;
    qint64 offset;
    qint64 lastRow;
    int rowReach; ///< no row draws further than this from its leading edge
};
