/*
 * Paints one line of text at a position that is set from outside, and lets the mouse drag the
 * strip. Text and position are stored separately, so moving the text needs only a new left edge
 * and a repaint.
 */
#include "controls/TickerStrip.h"

#include <QKeyEvent>
#include <QPainter>

/// Between the upper edge and the text.
static constexpr int textTop = 5;

TickerStrip::TickerStrip(QWidget *window)
    : QWidget(window, Qt::Tool | Qt::FramelessWindowHint | Qt::WindowStaysOnTopHint)
{
    // Qt doesn't clear the background then, so paintEvent has to fill all that it is asked to
    // paint.
    setAttribute(Qt::WA_OpaquePaintEvent);
    setFocusPolicy(Qt::StrongFocus);
    setCursor(Qt::BlankCursor);
    setAccessibleName(QStringLiteral("テロップ"));
    line.setTextFormat(Qt::PlainText);
    line.setPerformanceHint(QStaticText::AggressiveCaching);
}

void TickerStrip::setText(const QString &text)
{
    line.setText(text);
    // Lays the text out for the font at once, so that textWidth() is right before the first
    // painting.
    line.prepare({}, font());
    setAccessibleDescription(text);
    update();
}

void TickerStrip::showTextAt(double newLeft)
{
    left = newLeft;
    isEmpty = false;
    update();
}

void TickerStrip::clear()
{
    // Text and position are kept. showTextAt brings the text back.
    isEmpty = true;
    update();
}

void TickerStrip::paintEvent(QPaintEvent *event)
{
    QPainter painter(this);
    painter.fillRect(event->rect(), palette().base());
    if (isEmpty)
        return;
    painter.setPen(palette().color(QPalette::Text));
    painter.setFont(font());
    // Fonts differ in the room that they want above and below their characters.
    const double top = textTop + (QFontInfo(font()).pixelSize() - line.size().height()) / 2;
    // Rounds to whole device pixels. At a ratio of 1.5, a left of 10.5 is 15.75 pixels, becomes 16
    // and is drawn at 10.67.
    const double pixel = 1 / devicePixelRatioF();
    painter.drawStaticText(QPointF(qRound(left / pixel) * pixel, qRound(top / pixel) * pixel), line);
}

void TickerStrip::changeEvent(QEvent *event)
{
    // The width still belongs to the old font until the text is laid out again.
    if (event->type() == QEvent::FontChange)
        line.prepare({}, font());
    QWidget::changeEvent(event);
}

void TickerStrip::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_F1)
        emit settingsWanted();
    else
        QWidget::keyPressEvent(event);
}

void TickerStrip::mousePressEvent(QMouseEvent *event)
{
    grip = event->position().toPoint();
}

void TickerStrip::mouseMoveEvent(QMouseEvent *event)
{
    if (!event->buttons().testFlag(Qt::LeftButton))
        return;
    // Positions are relative to the strip. Once it has moved, the mouse is over the grip again, so
    // each way is a single step and the grip stays valid.
    const QPoint way = event->position().toPoint() - grip;
    move(pos() + way);
    emit dragged(way);
}
