#include "slides/FrameMouse.h"

#include "controls/NumberBoxes.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"

#include <QMouseEvent>

#include <algorithm>

namespace {

constexpr int widthStep = 5;

/// The last step down stays above nothing.
void change(QLineEdit *box, int number, int step)
{
    if (number + step > 0)
        setNumber(box, number + step);
}

/// On the page. Beyond its edge the frame could not be caught again.
QPoint pointerOf(const QMouseEvent &event)
{
    const QWidget &page = *Ftabletennis1->Panel1;
    const QPoint pointer = page.mapFromGlobal(event.globalPosition().toPoint());
    return {std::clamp(pointer.x(), 0, page.width() - 1), std::clamp(pointer.y(), 0, page.height() - 1)};
}

bool laysOut(const QMouseEvent &event)
{
    return Ftabletennis2->CheckBox1->isChecked() && event.buttons().testFlag(Qt::LeftButton);
}

} // namespace

FrameMouse::FrameMouse(const FrameBoxes &frames) : frames(frames)
{
    for (const Row &row : frames.rows())
        row.frame->installEventFilter(this);
}

bool FrameMouse::eventFilter(QObject *watched, QEvent *event)
{
    const bool isPress =
        event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick;
    if (!isPress && event->type() != QEvent::MouseMove)
        return false;
    const auto row = std::find_if(frames.rows().begin(), frames.rows().end(),
                                  [watched](const Row &row) { return row.frame == watched; });
    const auto &mouse = static_cast<const QMouseEvent &>(*event);
    if (isPress) {
        emit chosen(int(row - frames.rows().begin()));
        if (laysOut(mouse))
            press(*row, mouse);
        return false;
    }
    if (!laysOut(mouse))
        return false;
    drag(*row, mouse);
    return true; // no text is marked meanwhile
}

void FrameMouse::press(const Row &row, const QMouseEvent &event)
{
    grip = row.place - pointerOf(event);
    const int direction = event.modifiers().testFlag(Qt::ShiftModifier) ? -1 : 1;
    if (event.modifiers().testFlag(Qt::ControlModifier))
        change(row.widthBox, row.width, direction * widthStep);
    if (event.modifiers().testFlag(Qt::AltModifier))
        change(row.sizeBox, row.fontSize, direction);
}

void FrameMouse::drag(const Row &row, const QMouseEvent &event) const
{
    const QPoint place = pointerOf(event) + grip;
    setNumber(row.xBox, place.x());
    setNumber(row.yBox, place.y());
}
