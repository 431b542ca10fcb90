/*
 * Leads buttons and keys to the windows they open; both ways end in call, which sees to the place
 * and brings the window to the front. Keys pass through openByKey and its two options first, while
 * buttons always open and may prepare the window before. The event filter on the application keeps
 * text boxes from taking the keys. The windows serve as contexts of the connections, so they must
 * exist before the constructor runs.
 */
#include "app/WindowOpeners.h"

#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "correction/Kakunin.h"
#include "correction/Shusei_moni.h"
#include "correction/Teisei.h"
#include "input/Fkey_memo_qa.h"
#include "input/Sub_input_qa.h"
#include "internet/Ip_list.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Oshirase_qa.h"
#include "operators/Pad_input.h"
#include "operators/Renraku_qa.h"
#include "options/Msg_box.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/Karaoke.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "records/Log_viewer1.h"
#include "settings/Settei_soushin.h"
#include "slides/FrameRoll.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "team/Wa_stop_moni.h"

#include <QKeyEvent>
#include <QScreen>

namespace {

void place(QWidget *window, int width)
{
    // The width is meant without the frame, but setWindowPlace counts it in. With a frame 16 wide,
    // a width of 491 becomes 507; the height stays as it is.
    const QSize frame = windowPlace(*window).size() - window->size();
    setWindowPlace(*window, {deskScreen().topLeft(), QSize(width, window->height()) + frame});
}

void openSubInput(QWidget *page)
{
    place(Fsub_input_qa, 491);
    Fsub_input_qa->PageControl1->setCurrentWidget(page);
    for (QWidget *shown : {static_cast<QWidget *>(orvo2e), static_cast<QWidget *>(orvo2e->Panel6)})
        shown->unsetCursor();
}

/// Brings the window to the front, and onto one screen: the places of the start need a large one. Only a
/// display without frame may reach beyond it on purpose.
void call(QWidget &window)
{
    // A window from 303 to 1008 on a screen 800 wide has its centre there but reaches beyond, so
    // it is brought into view. So is one whose centre lies on no screen at all.
    const bool isDisplay = &window == orvo2e && orvo2e->stage->frameless.isOn();
    const QRect place = windowPlace(window);
    const QScreen *screen = QGuiApplication::screenAt(place.center());
    if (!isDisplay && !(screen && screen->geometry().contains(place)))
        bringIntoView(window);
    bringToFront(window);
}

/// "ウィンドを開く" lets a key open a hidden window too, "無効にする" switches the keys off.
void openByKey(QWidget *window)
{
    // With both boxes unticked a key only raises what is visible already. CheckBox78 wins over
    // CheckBox77.
    if (!orvo2e->CheckBox78->isChecked() && (orvo2e->CheckBox77->isChecked() || window->isVisible()))
        call(*window);
}

} // namespace

WindowOpeners::WindowOpeners()
{
    const std::pair<QAction *, QWidget *> keys[] = {
        {orvo2e->hkeykakunin1, Fkakunin},        {orvo2e->hkeyPLX1, F_DLL_main},
        {orvo2e->hkeyinternet1, Fip_list},       {orvo2e->hkey_fkeymemo, Ffkey_memo_qa},
        {orvo2e->hkeyrenraku1, Frenraku_qa},     {orvo2e->hekytempm1, Ftemp_mae_qa},
        {orvo2e->hkey8nin1, Fmoni8_qa},          {orvo2e->hkeyterop1, Foshirase_qa},
        {orvo2e->hkeyslide1, F_slide_mae},       {orvo2e->hkeykaraoke1, Fkaraoke},
        {orvo2e->hkeyslidemae1, F_slide_mae_qb}, {orvo2e->hkeygenkou1, Fgenkou_mae},
        {orvo2e->hkeyteikei1, Ftabletennis1},    {orvo2e->hkeyteikeif1, Ftabletennis2},
        {orvo2e->hkeyslidee2, Flog_viewer1},
    };
    // The window is the context, so the connection ends with it. The pointer is copied, as the
    // loop's own names are gone when the key comes.
    for (const auto &[key, window] : keys)
        connect(key, &QAction::triggered, window, [window = window] { openByKey(window); });
    // Goes straight to call, so this key works even while the others are switched off.
    connect(orvo2e->hkey_main, &QAction::triggered, orvo2e, [] {
        call(*orvo2e);
        if (orvo2e->TabSheet1->isVisible()) // also the way back after a Tab too many
            orvo2e->stage->wordProcessor.focusTyping();
    });
    connect(orvo2e->hkeyinput1, &QAction::triggered, orvo2e, [] {
        // When the input window is hidden and may not be opened by a key, the same key leads to
        // the main window instead.
        const bool opens = orvo2e->CheckBox77->isChecked() || Fsub_input_qa->isVisible();
        openByKey(opens ? static_cast<QWidget *>(Fsub_input_qa) : orvo2e);
    });
    // To and fro between the main window and the slide editor.
    connect(orvo2e->hkeyslidee1, &QAction::triggered, orvo2e, [] {
        // From the main window the key leads to the editor, from anywhere else to the main window.
        // If the editor is hidden and may not be opened, nothing happens.
        if (orvo2e->CheckBox77->isChecked() || F_slide_editer->isVisible())
            openByKey(orvo2e->isActiveWindow() ? static_cast<QWidget *>(F_slide_editer) : orvo2e);
    });

    followButtons();
    qApp->installEventFilter(this);
}

bool WindowOpeners::eventFilter(QObject *, QEvent *event)
{
    // Text boxes would keep some of these keys for themselves.
    if (event->type() != QEvent::ShortcutOverride)
        return false;
    // True ends the delivery before a text box can accept the event. An event that nobody accepted
    // lets Qt run the shortcut as usual. The actions are read at each key, so a changed shortcut
    // counts at once.
    const auto pressed = static_cast<QKeyEvent *>(event)->keyCombination();
    const QList<QAction *> actions = orvo2e->actions();
    return std::any_of(actions.begin(), actions.end(),
                       [&](const QAction *action) { return action->shortcut() == QKeySequence(pressed); });
}

void WindowOpeners::followButtons()
{
    const Torvo2e &main = *orvo2e;
    // The preparation runs at each click and before call, so a place it sets is still checked
    // against the screens. Keys skip it: the key for Fmoni8_qa, for example, doesn't tick
    // CheckBox12.
    const auto open = [this](const QPushButton *button, QWidget *window, std::function<void()> prepare = {}) {
        connect(button, &QPushButton::clicked, window, [window, prepare = std::move(prepare)] {
            if (prepare)
                prepare();
            call(*window);
        });
    };
    open(main.Button6, Ftemp_moni_qa);
    open(main.Button15, F_msg_box);
    open(main.Button19, Fip_list);
    open(main.Button35, Fshusei_moni);
    open(main.Button49, F_DLL_main);
    open(main.Button46, Flog_viewer1);
    open(main.Button97, Foshirase_qa);
    open(main.Button_qb_90, Fkaraoke);
    open(main.Button_qb_74, Fpad_input);
    open(main.Button45, Fmoni8_qa, [] { orvo2e->CheckBox12->setChecked(true); }); // "通信ｏｎ（送信する）"
    // Set off from the main window: at 100,50 it puts this one at 125,130. Near an edge call then
    // corrects the place.
    open(main.Button52, Ffkey_memo_qa, [] { moveWindow(*Ffkey_memo_qa, orvo2e->pos() + QPoint(25, 80)); });
    open(main.Button86, Frenraku_qa, [] { Frenraku_qa->RichEdit1->setFocus(); });
    open(main.Button_qb_11, Fsettei_soushin, [] { place(Fsettei_soushin, orvo2e->width()); });
    open(main.Button10, Fsub_input_qa, [] { openSubInput(Fsub_input_qa->TabSheet1); });
    open(main.Button73, Fsub_input_qa, [] { openSubInput(Fsub_input_qa->TabSheet3); });
    open(main.Button23, Fkakunin, [] { // whoever corrects sends nothing to other palettes
        orvo2e->CheckBox21->setChecked(false);
        orvo2e->CheckBox21->hide();
    });
    open(main.Button75, F_teisei, [] { orvo2e->CheckBox66->setChecked(true); }); // "表示・送受信する。"
    open(main.Button5, Fwa_stop_moni, [] {
        // While captions are held back their text must stay, so the box is emptied only when
        // nothing is being held.
        if (!orvo2e->team->heldCaptions.isHolding())
            Fwa_stop_moni->Memo2->clear();
    });
    // The main window turns to the page of TabSheet1 before one of these two windows comes up
    // beside it.
    const auto showCaptions = [] { orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1); };
    open(main.Button37, Ftemp_mae_qa, showCaptions);
    open(main.Button28, F_slide_mae);
    open(main.Button44, F_slide_editer, [] { F_slide_editer->takeMainWindow(); });
    open(main.Button_qb_10, F_slide_mae_qb, [] { F_slide_mae_qb->takeMainWindow(); });
    // Ftabletennis2 is called first, so Ftabletennis1 comes to lie in front of it. Each click also
    // appends a page.
    open(main.Button43, Ftabletennis1, [] {
        call(*Ftabletennis2);
        Ftabletennis1->pages->append();
    });
    open(main.Button91, Fgenkou_mae, showCaptions);
    main.romajiInput->hide(); // the conversion mode is the input method's own
}
