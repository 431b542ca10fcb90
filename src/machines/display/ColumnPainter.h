#pragma once

#include "display/ColumnLayout.h"

#include <QPainter>

/// Draws a column in the painter's pen. Its right side is at x = 0, its first piece begins at y = 0.
void paintColumn(QPainter &painter, const std::vector<ColumnPiece> &column, const QFont &font);
