/*
 * Draws the current exhibit into one image, which three canvases show. Changes ask for a redraw
 * through a timer without delay, so that many of them in a row cost one drawing when the event
 * loop runs again; a moving exhibit draws at once. Resizing the main window or its panel lays the
 * canvases out anew and redraws. An exhibit has to be shown before the event loop first runs.
 */
#include "stage/Screen.h"

#include "main/Unit1.h"
#include "stage/Sub_disp.h"

#include <QAccessible>

#include <array>

namespace {

/// All of them show the same picture.
std::array<Canvas *, 3> canvases()
{
    return {orvo2e->Image1, orvo2e->Image2, Fsub_disp->Image2};
}

} // namespace

Screen::Screen()
{
    redrawSoon.setSingleShot(true);
    connect(&redrawSoon, &QTimer::timeout, this, &Screen::draw);
    for (Canvas *canvas : canvases()) {
        canvas->watch(drawing);
        canvas->setAccessibleName(QStringLiteral("表示部"));
    }
    for (QWidget *widget : {static_cast<QWidget *>(orvo2e), static_cast<QWidget *>(orvo2e->Panel6)})
        widget->installEventFilter(this);
    placeCanvases();
}

void Screen::show(Exhibit &exhibit)
{
    shown = &exhibit;
    redraw();
}

void Screen::setFrameless(bool on)
{
    FramelessOn = on;
    draw();
    emit framelessChanged();
}

void Screen::setSeeThrough(bool on)
{
    const QImage::Format wanted = on ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32;
    if (std::exchange(format, wanted) != wanted)
        redraw();
}

void Screen::setMargins(const QColor &colour)
{
    for (Canvas *canvas : canvases()) {
        QPalette palette;
        palette.setColor(QPalette::Window, colour);
        canvas->setPalette(palette);
    }
}

QSize Screen::size() const
{
    return FramelessOn ? orvo2e->size() : orvo2e->Panel6->size();
}

bool Screen::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Resize)
        placeCanvases();
    return QObject::eventFilter(watched, event);
}

void Screen::placeCanvases()
{
    orvo2e->Image1->setGeometry(orvo2e->Panel6->rect());
    orvo2e->Image2->setGeometry(orvo2e->rect());
    redraw();
    emit resized();
}

void Screen::draw()
{
    // One image serves windows on different monitors. A panel of 640 x 480 with ratios 1 and 1.5
    // gets 960 x 720 pixels, and the ratio set on the image lets the exhibit go on counting in 640
    // x 480.
    qreal pixelRatio = 1; // of the sharpest screen
    for (const Canvas *canvas : canvases())
        pixelRatio = std::max(pixelRatio, canvas->devicePixelRatioF());
    // Frames of the same size and format reuse the image; a new one starts with undefined content.
    if (const QSize pixels = (QSizeF(size()) * pixelRatio).toSize();
        drawing.size() != pixels || drawing.format() != format)
        drawing = QImage(pixels, format);
    drawing.setDevicePixelRatio(pixelRatio);
    shown->draw(drawing);
    for (Canvas *canvas : canvases())
        canvas->update();
    if (QAccessible::isActive())
        tellReaders();
    if (!shown->isMoving())
        emit cameToRest();
}

void Screen::tellReaders()
{
    const QString text = shown->text();
    for (Canvas *canvas : canvases()) {
        if (canvas->accessibleDescription() != text)
            canvas->setAccessibleDescription(text);
    }
}
