#pragma once

#include "display/DisplayOptions.h"

#include <QImage>
#include <QPainter>

/// What stands behind the captions. A stretched picture is kept in the size of the display.
class Backdrop
{
public:
    void paint(QPainter &painter, const DisplayOptions &options, const QSize &display);

private:
    QImage stretched;
    qint64 source = 0;
    QColor behindSource;
};
