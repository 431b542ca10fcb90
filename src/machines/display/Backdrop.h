#pragma once

#include "display/DisplayOptions.h"

#include <QImage>

/// What stands behind the captions. A stretched picture is kept in the size of the display.
class Backdrop
{
public:
    /// Covers the whole canvas.
    void paint(const DisplayOptions &options, QImage &canvas);

private:
    QImage stretched;
    qint64 source = 0;
    QColor behindSource;
};
