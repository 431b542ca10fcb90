/*
 * Applies options of the main window to the other windows and looks after them when they are shown
 * or minimised. The constructor puts an event filter on the top-level windows that exist by then,
 * so they must be created before it. Check boxes act through window flags at the moment they are
 * toggled, while the filter reads its own check box at each event.
 */
#include "app/WindowManners.h"

#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "input/Fkey_memo_qa.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Oshirase_qa.h"
#include "options/Msg_box.h"
#include "prerolls/Renshu.h"
#include "prerolls/Temp_mae_qa.h"
#include "slides/Slide_mae_qb.h"
#include "stage/Cover_1st.h"
#include "stage/Cover_2nd.h"
#include "stage/Sub_disp.h"

#include <QEvent>
#include <QTimer>

namespace {

constexpr int timeToPlace = 200; // ms

/// Covers and the second monitor have options of their own.
bool isOperatorWindow(const QWidget *window)
{
    return window->isWindow() && window != Fcover_1st && window != Fcover_2nd && window != Fsub_disp &&
           window != Foshirase_qa->Image2 && window != F_renshu;
}

/// Where the program has no place for a window, the desktop finds one: some desktops outside the screen, and
/// some on the projector.
void findPlace(QWidget &window)
{
    // The centre of the window goes to that of the desk: for 400 x 300 on a desk of 1920 x 1080 at
    // 0,0 that is 959,539 less 199,149, so its corner is at 760,390.
    if (QGuiApplication::screens().size() > 1)
        moveWindow(window, deskScreen().center() - window.rect().center());
    // The desktop gets its time to place the window before that place is judged. A window deleted
    // meanwhile cancels the call.
    QTimer::singleShot(timeToPlace, &window,
                       [&window] { bringIntoView(window, *QGuiApplication::primaryScreen()); });
}

} // namespace

WindowManners::WindowManners()
{
    // The main window is left out: it may stay minimised, and its place is set elsewhere.
    for (QWidget *window : QApplication::topLevelWidgets()) {
        if (window != orvo2e)
            window->installEventFilter(this);
    }
    followFronts();
    connect(orvo2e->CheckBox111, &QCheckBox::toggled, this, [](bool fixed) { setFrames(!fixed); });
}

void WindowManners::followFronts()
{
    // "常に前面にする" of each window
    const std::pair<const QCheckBox *, QWidget *> fronts[] = {
        {orvo2e->CheckBox10, Ftemp_mae_qa},   {orvo2e->CheckBox14, Fmoni8_qa},
        {orvo2e->CheckBox29, F_slide_mae_qb}, {orvo2e->CheckBox106, F_msg_box},
        {orvo2e->CheckBox113, Ffkey_memo_qa}, {orvo2e->CheckBox98, Fip_list},
    };
    for (const auto &[option, window] : fronts)
        connect(option, &QCheckBox::toggled, window,
                [window = window](bool on) { changeWindowFlag(*window, Qt::WindowStaysOnTopHint, on); });
}

/// "ウィンド固定": without a frame nobody moves a window by mistake.
void WindowManners::setFrames(bool framed)
{
    // Looked up at each toggle, so windows made since the start are included.
    for (QWidget *window : QApplication::topLevelWidgets()) {
        if (isOperatorWindow(window))
            changeWindowFlag(*window, Qt::FramelessWindowHint, !framed);
    }
}

bool WindowManners::eventFilter(QObject *watched, QEvent *event)
{
    // The cast holds because the filter is installed on widgets only.
    auto &window = static_cast<QWidget &>(*watched);
    // WA_Moved is unset as long as the program hasn't given the window a place.
    if (event->type() == QEvent::Show && !window.testAttribute(Qt::WA_Moved))
        findPlace(window);
    // "ウィンドを最小化しても自動的に戻る"
    if (event->type() == QEvent::WindowStateChange && window.isMinimized() &&
        orvo2e->CheckBox115->isChecked())
        QMetaObject::invokeMethod(
            &window, [&window] { restore(window); }, Qt::QueuedConnection);
    // The window still handles the event itself.
    return false;
}
