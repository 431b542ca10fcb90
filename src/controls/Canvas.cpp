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
    if (shown->isNull())
        return;
    QPainter painter(this);
    if (stretched) {
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.drawImage(rect(), *shown);
    } else {
        painter.drawImage(event->rect(), *shown, event->rect());
    }
}
