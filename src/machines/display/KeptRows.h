#pragma once

#include "display/RowPainter.h"

#include <QHash>

/// The pictures of the rows that the last frame showed, or that were asked for since. All others are dropped.
class KeptRows
{
public:
    void beginFrame(const RowOptions &options, const QSize &display);
    const RowPicture &picture(const RowContent &row);
    void endFrame();

private:
    RowOptions look;
    QSize size;
    QHash<RowContent, RowPicture> last;
    QHash<RowContent, RowPicture> current;
};
