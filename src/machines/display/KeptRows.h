#pragma once

#include "display/RowPainter.h"

#include <QHash>

/// The pictures of the rows that the last frame showed. What a frame no longer shows is dropped.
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
