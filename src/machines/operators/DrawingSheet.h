#pragma once

#include <QColor>
#include <QImage>

/// A picture that is drawn by hand. Its pen goes from point to point, on the paper or above it.
class DrawingSheet
{
public:
    struct Pen
    {
        QColor colour;
        int width;
    };

    const QImage &picture() const { return drawing; }
    QSize size() const { return drawing.deviceIndependentSize().toSize(); }

    /// An empty sheet.
    void clear(QSize size, const QColor &paper, qreal pixelRatio);
    /// A copy of something, to draw on.
    void show(const QImage &picture) { drawing = picture; }

    QPoint pen() const { return place; }
    void moveTo(QPoint point) { place = point; }
    /// Without a way to go the pen leaves a dot.
    void lineTo(QPoint point, const Pen &pen);

    /// What is drawn moves up, and empty paper follows.
    void scrollUp(int pixels, const QColor &paper);

private:
    QImage drawing;
    QPoint place;
};
