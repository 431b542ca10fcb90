#pragma once

#include "display/RowLayout.h"

#include <QImage>
#include <QPointF>
#include <QSize>

/// A drawn row on a transparent ground.
struct RowPicture
{
    QImage image;
    QPointF at; ///< its top left corner, seen from the row's place on the display
};

/// Draws one row as far as a display of this size can show it.
RowPicture paintRow(const RowContent &row, const RowOptions &options, const QSize &display);
