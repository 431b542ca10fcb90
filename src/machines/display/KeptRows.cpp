/*
 * Caches painted rows over two generations: a picture still asked for moves from last to current,
 * and endFrame() drops the rest.
 */
#include "display/KeptRows.h"

void KeptRows::beginFrame(const RowOptions &options, const QSize &display)
{
    if (options == look && display == size)
        return;
    look = options;
    size = display;
    last.clear();
    current.clear();
}

// An insertion may move the values, so use the reference before the next call.
const RowPicture &KeptRows::picture(const RowContent &row)
{
    if (const auto found = current.constFind(row); found != current.constEnd())
        return *found;
    if (last.contains(row))
        return *current.insert(row, last.take(row));
    return *current.insert(row, paintRow(row, look, size));
}

void KeptRows::endFrame()
{
    last.swap(current);
    current.clear();
}
