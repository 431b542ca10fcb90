/*
 * Turns a drag with the left button on the display's Image2 into a rectangle for the handwriting
 * pad. The visible band is the only sign that a drag is going on: the press shows it, moves
 * stretch it, and the release hides it and hands its geometry to the pad. Other events go on to
 * the display.
 */
#include "operators/CutSheetBand.h"

#include "main/Unit1.h"
#include "operators/Pad_input.h"
#include "stage/StageOptions.h"

#include <QMouseEvent>
#include <QRubberBand>

CutSheetBand::CutSheetBand() : band(new QRubberBand(QRubberBand::Rectangle, orvo2e->Image2))
{
    orvo2e->Image2->installEventFilter(this);
}

bool CutSheetBand::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseButtonPress: {
        const auto &press = static_cast<const QMouseEvent &>(*event);
        if (press.button() != Qt::LeftButton || !showsPadBehindCaptions())
            return false;
        // The release resumes the scroll, so each way out of a drag has to pass there.
        Fpad_input->StopScrollForDrawing();
        Fpad_input->ClearCutSheet();
        start = press.position().toPoint();
        stretchTo(start);
        band->show();
        return true;
    }
    case QEvent::MouseMove:
        if (band->isVisible())
            stretchTo(static_cast<const QMouseEvent &>(*event).position().toPoint());
        return band->isVisible();
    case QEvent::MouseButtonRelease:
        if (!band->isVisible())
            return false;
        band->hide();
        // QRect counts both corner points as inside, so a press and release at one point gives 1
        // by 1.
        if (band->width() > 1 && band->height() > 1) // else it was only a click
            Fpad_input->cutOut(band->geometry());
        Fpad_input->ResumeScrollAfterDrawing();
        return true;
    default:
        return false;
    }
}

/// It stays on the display, also where it has a fixed size.
void CutSheetBand::stretchTo(QPoint point)
{
    const QRect display = orvo2e->Image2->rect();
    if (!Fpad_input->CheckBox2->isChecked()) { // "カットシートを固定の大きさにする。"
        band->setGeometry(QRect(start, point).normalized() & display);
        return;
    }
    // The size is bounded first, so the upper limits below can't become negative. On a display 800
    // wide, a sheet of 300 may begin at 0 to 500; a press at 700 puts it at 500.
    QRect fixed(point, Fpad_input->Image2->size().boundedTo(display.size()));
    fixed.moveLeft(std::clamp(fixed.left(), 0, display.width() - fixed.width()));
    fixed.moveTop(std::clamp(fixed.top(), 0, display.height() - fixed.height()));
    band->setGeometry(fixed);
}
