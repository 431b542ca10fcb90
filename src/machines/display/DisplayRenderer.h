#pragma once

#include "display/Backdrop.h"
#include "display/DisplayFrame.h"
#include "display/DisplayOptions.h"
#include "display/KeptRows.h"
#include "display/RowGrid.h"

/// Draws the captions. The picture depends on nothing but what is given here, so one drawn canvas can be
/// shown in as many windows as wanted. Rows are drawn once and kept: a scroll frame only moves them.
class DisplayRenderer
{
public:
    /// Fills the whole canvas, whose format is QImage::Format_RGB32. Keep one canvas for all frames and
    /// no copy of it while drawing, or each frame pays for a new one.
    void draw(const DisplayOptions &options, const DisplayFrame &frame, QImage &canvas);
    /// Between two frames: paints the row that follows those of the last one, so that no frame waits for it.
    void paintAhead(const QString &row);

private:
    void drawRows(const DisplayOptions &options, const DisplayFrame &frame, const RowGrid &grid,
                  QImage &canvas);

    Backdrop backdrop;
    KeptRows keptRows;
    RowContent following; ///< but for its text
};
