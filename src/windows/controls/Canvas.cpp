/*
 * Paints one picture, reached through a pointer that leads either to the canvas's own image or to
 * one that its owner goes on drawing. The setters change this state and ask for a repaint;
 * paintEvent() reads it.
 */
#include "controls/Canvas.h"

#include <QPaintEvent>
#include <QPainter>

void Canvas::setImage(const QImage &image)
{
    own = image;
    shown = &own;
    update();
}

void Canvas::watch(const QImage &drawing)
{
    own = {};
    shown = &drawing;
    update();
}

void Canvas::setStretch(bool stretch)
{
    stretched = stretch;
    update();
}

void Canvas::paintEvent(QPaintEvent *event)
{
    QPainter painter(this);
    if (shown->isNull()) {
        if (stretched) { // a preview: outline the place where a picture will be
            painter.setPen(palette().mid().color());
            // The one-pixel pen draws the right and bottom edges one pixel outside the rectangle.
            painter.drawRect(rect().adjusted(0, 0, -1, -1));
        }
    } else if (stretched) {
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        const QSize size =
            keepsShape ? shown->size().scaled(this->size(), Qt::KeepAspectRatio) : this->size();
        painter.drawImage(QRect(QPoint(), size), *shown);
    } else {
        for (const QRect &margin :
             event->region().subtracted(QRect(QPoint(), shown->deviceIndependentSize().toSize())))
            painter.fillRect(margin, palette().window());
        const qreal ratio = shown->devicePixelRatio();
        // At ratio 1.5, a picture 300 pixels wide covers 200 units of the widget.
        painter.scale(1 / ratio, 1 / ratio); // pixel for pixel on the screen for which it was drawn
        painter.drawImage(shown->rect(), *shown);
    }
}
