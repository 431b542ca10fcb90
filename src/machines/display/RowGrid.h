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
    QPoint origin(int row) const;
    /// The place that the last row will take when it has come in: its room, and its picture if that is
    /// larger.
    QRect destination(const QRect &picture) const;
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
