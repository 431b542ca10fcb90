#pragma once

#include <QColor>
#include <QImage>

/// Puts a rim of so many pixels behind what is drawn in a picture of the format
/// ARGB32_Premultiplied. The picture needs that much room around its text.
void drawOutline(QImage &picture, int width, const QColor &colour);
