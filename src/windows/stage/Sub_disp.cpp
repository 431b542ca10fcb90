/*
 * Keeps apart whether the display is wanted and whether its monitor is there, and shows the window
 * when both hold. setVisible() changes the wish, setPlace() and loseMonitor() the monitor, and all
 * three end in showOrWait(), which alone touches the real visibility.
 */
#include "stage/Sub_disp.h"

#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"

#include <QScreen>

#include <utility>

TFsub_disp *Fsub_disp = nullptr;

TFsub_disp::TFsub_disp()
{
    setupUi(this);
    setAttribute(Qt::WA_ShowWithoutActivating);
    setWindowFlag(Qt::WindowDoesNotAcceptFocus); // who clicks there goes on typing
}

void TFsub_disp::setVisible(bool visible)
{
    wanted = visible;
    showOrWait();
}

QRect TFsub_disp::place() const
{
    QRect dots = inDots({windowPlace(*this).topLeft(), size()});
    if (!hasMonitor)
        dots.moveTopLeft(awaitedCorner);
    return dots;
}

void TFsub_disp::setPlace(QRect dots)
{
    const QSize largest = (screen()->virtualSize() * devicePixelRatioF())
                              .expandedTo({4096, 2160}); // a projector may be larger than all
    // At least 1 x 1, at most the larger of the desktop and 4096 x 2160: a width of 0 becomes 1.
    dots.setSize(dots.size().expandedTo({1, 1}).boundedTo(largest));
    awaitedCorner = dots.topLeft();
    if (onScreens(dots).isEmpty())
        loseMonitor();
    else
        hasMonitor = true;
    const QRect place = fromDots(dots);
    // The size in dots is that of the inside, so the frame is added: 816 x 639 outside and 800 x
    // 600 inside give 16 x 39 more.
    setExactPlace(*this, {place.topLeft(), place.size() + windowPlace(*this).size() - size()});
    showOrWait();
}

void TFsub_disp::loseMonitor()
{
    const QRect place = windowPlace(*this);
    hasMonitor = false;
    showOrWait();
    setExactPlace(*this, place); // the desktop may yet move what it lost
}

void TFsub_disp::showOrWait()
{
    QWidget::setVisible(wanted && hasMonitor);
    // exchange() hands back the former state, so the message comes when waiting begins and not
    // again at the next setPlace().
    const bool waited = std::exchange(waits, wanted && !hasMonitor);
    if (waits && !waited)
        AddMessageLog(QStringLiteral(
            "２ｎｄモニターが見つかりません。つないでも字幕が出なければ、「横位置」「縦位置」を確かめてください。"));
}

void TFsub_disp::closeEvent(QCloseEvent *event)
{
    orvo2e->CheckBox_qb_38->setChecked(false); // "2ndモニターＷに表示する"
    QWidget::closeEvent(event);
}

void TFsub_disp::resizeEvent(QResizeEvent *event)
{
    const QSize dots = size() * devicePixelRatioF();
    orvo2e->Edit_qb_45->setText(QString::number(dots.width()));
    orvo2e->Edit_qb_46->setText(QString::number(dots.height()));
    QWidget::resizeEvent(event);
}
