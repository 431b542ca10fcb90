/*
 * Turns the main window into a bare view of the captions and back again. Keys reach press through
 * the event filter, but only while the input panel is in its DisplayOnly mode. switchOn remembers
 * the options it changes and switchOff restores them, so the two have to be altered together. One
 * timer serves two waits, after switching on and after a return of the focus, and ends in
 * leaveOnlyCaptions, which clears away the message box.
 */
#include "stage/FramelessDisplay.h"

#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/Msg_box.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

#include <QKeyEvent>
#include <QWindow>

using namespace std::chrono_literals;

namespace {

/// The captions take the room of the frame, and give it back.
void changeFrame(bool framed)
{
    // Read before the flag changes and set again afterwards, so that the window keeps its outer
    // bounds. A maximized window gets its size from the desktop.
    const QRect place = windowPlace(*orvo2e);
    changeWindowFlag(*orvo2e, Qt::FramelessWindowHint, !framed);
    if (!orvo2e->isMaximized())
        setWindowPlace(*orvo2e, place);
}

} // namespace

FramelessDisplay::FramelessDisplay(Stage &stage) : stage(stage)
{
    orvo2e->installEventFilter(this);
    untilOnlyCaptions.setSingleShot(true);
    connect(&untilOnlyCaptions, &QTimer::timeout, this, &FramelessDisplay::leaveOnlyCaptions);
    // While the longer wait of switchOn is running it isn't cut short, so the message log stays
    // readable.
    connect(qApp, &QApplication::focusWindowChanged, F_msg_box, [this] {
        if (orvo2e->isActiveWindow() && !untilOnlyCaptions.isActive())
            untilOnlyCaptions.start(200ms); // KDE is still busy with the window that was closed
    });
    // Without its keys there would be no way back.
    connect(orvo2e->RadioButton13, &QRadioButton::toggled, this, [this](bool displaysOnly) {
        if (!displaysOnly && isOn())
            switchOff();
    });
}

bool FramelessDisplay::isOn() const
{
    // The hidden pages are themselves the state. isHidden() tells of an explicit hide(), so a
    // minimized main window with its pages doesn't count as frameless.
    return orvo2e->PageControl1->isHidden();
}

bool FramelessDisplay::facesAudience() const
{
    const QWidget *atWork = QApplication::activeWindow();
    // No active window means that another program has the focus; the captions still face the
    // audience then.
    return isOn() && (!atWork || atWork == orvo2e || atWork == F_msg_box);
}

bool FramelessDisplay::eventFilter(QObject *, QEvent *event)
{
    // False lets the key go on to the window, as for an Escape with the frame in place.
    return event->type() == QEvent::KeyPress &&
           orvo2e->inputPanel->InputPersonsMode == InputPanel::DisplayOnly &&
           press(static_cast<QKeyEvent *>(event)->key());
}

bool FramelessDisplay::press(int key)
{
    switch (key) {
    case Qt::Key_Escape:
        if (!isOn())
            return false;
        switchOff();
        return true;
    case Qt::Key_F1:
        // Must come before the toggle, because it says nothing once the display is frameless.
        explainFrameKey();
        if (!takesNotes())
            ToggleFramelessDisplay();
        return true;
    case Qt::Key_F2:
        stage.wordProcessor.CloseWordProcessorScreen();
        stage.ResetDisplayView();
        return true;
    case Qt::Key_F3:
        // switchOn unticks CheckBox67, so the choice remembered from before has to count here too.
        if (!AutoFitBeforeFrameless && !fitsLinesByItself()) {
            AddMessageLog(
                QStringLiteral("「表示１」ページの「行間を自動調整する」のチェックが入ってません。  "));
            return false;
        }
        stage.lineFit.FitDisplayToWindow();
        return true;
    default:
        return false;
    }
}

void FramelessDisplay::explainFrameKey()
{
    if (isOn())
        return;
    if (takesNotes())
        AddMessageLog(QStringLiteral("PCメモリール時は、「枠なし」画面にはなりません。\n\n"
                                     "＜Ｆキーの機能＞\n"
                                     "Ｆ１：ノートに転記。\n"
                                     "Ｆ２：再描画します。（「再」ボタン）\n"
                                     "Ｆ３：表示専用画面の大きさに合わせた自動調整します。"));
    else
        AddMessageLog(
            QStringLiteral("タグを消します。タグを表示させる（戻る）には、Ｆ１キーを押します。\n\n"
                           "＜Ｆキーの機能＞\n"
                           "Ｆ１：タグとキャプション部が現れます。\n"
                           "Ｆ２：再描画します。（「再」ボタン）\n"
                           "Ｆ３：表示専用画面の大きさに合わせた行数・行間に自動調整します。\n\n"
                           "★★「枠無し」画面の表示調整は、「設定送信」ウィンドで行ってください。★★"));
}

void FramelessDisplay::ToggleFramelessDisplay()
{
    isOn() ? switchOff() : switchOn();
}

void FramelessDisplay::switchOn()
{
    if (!orvo2e->RadioButton13->isChecked()) { // "表示用", whose keys lead back
        // Stays null if the window only displayed before, and switchOff then leaves the mode
        // alone.
        typists = orvo2e->RadioButton5->isChecked() ? orvo2e->RadioButton5 : orvo2e->RadioButton4;
        orvo2e->RadioButton13->setChecked(true);
    }
    if (!writesInParallel())
        orvo2e->CheckBox50->setChecked(false); // "入力位置を■◆で表示。"
    // Has to be read before the next line unticks the box.
    AutoFitBeforeFrameless = fitsLinesByItself();
    orvo2e->CheckBox67->setChecked(false);

    orvo2e->PageControl1->hide();
    orvo2e->Image2->show();
    orvo2e->Image2->setCursor(orvo2e->Image2->cursor()); // the mouse is over it without having moved
    stage.screen.setFrameless(true);
    orvo2e->repaint(); // whatever the desktop does with the frame, only captions are seen
    changeFrame(false);
    // Only now, without pages and frame, does the window have the room that the lines are to fill.
    if (AutoFitBeforeFrameless)
        stage.lineFit.FitDisplayToWindow();
    untilOnlyCaptions.start(10s);
}

/// A window in which somebody works would go on behind them, unseen.
void FramelessDisplay::leaveOnlyCaptions()
{
    if (!facesAudience())
        return;
    F_msg_box->hide();
    // A window that isn't maximized keeps its place and size.
    if (orvo2e->isMaximized()) // the desktop's panels would stay in sight
        orvo2e->setWindowState(orvo2e->windowState() | Qt::WindowFullScreen);
}

void FramelessDisplay::switchOff()
{
    untilOnlyCaptions.stop();
    if (orvo2e->isFullScreen()) // first: some desktops give it no frame then
        orvo2e->showMaximized();
    changeFrame(true);
    orvo2e->PageControl1->show();
    orvo2e->Image2->hide();
    stage.screen.setFrameless(false);
    // Clearing the remembered value makes F3 depend on the current option alone again.
    orvo2e->CheckBox67->setChecked(std::exchange(AutoFitBeforeFrameless, false));
    // If the operator has chosen another mode meanwhile, that one stays. Checking the button may
    // bring RadioButton13's handler into play, which finds the pages shown already and doesn't
    // switch off a second time.
    if (QRadioButton *before = std::exchange(typists, nullptr); before && orvo2e->RadioButton13->isChecked())
        before->setChecked(true);
}
