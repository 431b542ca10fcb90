/*
 * Watches the mouse over three caption canvases, two of the main window and one of Fsub_disp, and
 * passes each event on to its canvas. A press first stores where the window is held, then changes
 * the pointer, brings it back or switches the background, or does none of these. Moves with the
 * left button held use the stored grip to drag the window.
 */
#include "stage/DisplayMouse.h"

#include "main/Unit1.h"
#include "stage/Stage.h"
#include "stage/Sub_disp.h"

#include <QMouseEvent>

namespace {

/// The main window shows its captions on a panel or over everything; the pointer is the same on both.
QList<QWidget *> besides(Canvas *canvas)
{
    if (canvas == Fsub_disp->Image2)
        return {canvas};
    return {orvo2e->Panel6, orvo2e->Image2};
}

void setPointer(Canvas *canvas, Qt::CursorShape shape)
{
    for (QWidget *widget : besides(canvas))
        widget->setCursor(shape);
}

Qt::CursorShape pointerAfter(Qt::CursorShape shape)
{
    // Clicks lead round in a circle: arrow, hand, no pointer, arrow. A shape outside it also
    // starts again at the arrow.
    switch (shape) {
    case Qt::ArrowCursor:
        return Qt::PointingHandCursor;
    case Qt::PointingHandCursor:
        return Qt::BlankCursor;
    default:
        return Qt::ArrowCursor;
    }
}

} // namespace

DisplayMouse::DisplayMouse(Stage &stage) : stage(stage)
{
    for (Canvas *canvas : {orvo2e->Image1, orvo2e->Image2, Fsub_disp->Image2})
        canvas->installEventFilter(this);
    // Once the option is off, clicks no longer change the pointer, so a blank one would stay
    // blank.
    connect(orvo2e->CheckBox68, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            return;
        for (Canvas *canvas : {orvo2e->Image2, Fsub_disp->Image2})
            setPointer(canvas, Qt::ArrowCursor);
    });
}

bool DisplayMouse::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress)
        press(static_cast<Canvas *>(watched), static_cast<QMouseEvent &>(*event));
    else if (event->type() == QEvent::MouseMove)
        drag(static_cast<Canvas *>(watched), static_cast<QMouseEvent &>(*event));
    return QObject::eventFilter(watched, event);
}

void DisplayMouse::drag(Canvas *canvas, const QMouseEvent &event)
{
    // "左クリック移動"
    if (orvo2e->CheckBox_qb_17->isChecked() && event.buttons() == Qt::LeftButton && canvas != orvo2e->Image1)
        canvas->window()->move(event.globalPosition().toPoint() - grip);
}

void DisplayMouse::press(Canvas *canvas, const QMouseEvent &event)
{
    // With the mouse at (500, 300) and the window at (420, 260) the grip is (80, 40); a drag to
    // (510, 300) then puts the window at (430, 260).
    grip = event.globalPosition().toPoint() - canvas->window()->pos();
    if (event.button() == Qt::LeftButton && orvo2e->CheckBox68->isChecked()) { // "クリックすると消える"
        setPointer(canvas, pointerAfter(canvas->cursor().shape()));
    } else if (event.button() == Qt::RightButton && event.modifiers() == Qt::ShiftModifier) {
        // Set here as well, because unticking a box that is off already emits no toggled.
        setPointer(canvas, Qt::ArrowCursor);
        orvo2e->CheckBox68->setChecked(false);
    } else if (event.button() == Qt::RightButton && canvas != orvo2e->Image1) {
        switchBackground();
    }
}

void DisplayMouse::switchBackground()
{
    // The choice starts at 1, so the first switch shows Image6.
    BackgroundChoice = BackgroundChoice == 1 ? 2 : 1;
    orvo2e->Image3->setImage((BackgroundChoice == 1 ? orvo2e->Image5 : orvo2e->Image6)->image());
    stage.RedrawDisplay();
}
