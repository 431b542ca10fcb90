/*
 * Connects the keys and buttons of the main window with the windows they open. Buttons always
 * bring their window to the front, while most keys go through openByKey() and obey the options
 * there. The constructor copies the window pointers and reaches into some windows, so all of them
 * must exist before it runs. An event filter on the application keeps the keys from being
 * swallowed by text boxes.
 */
#include "app/WindowOpeners.h"

#include "app/Msg_box.h"
#include "app/Unit1.h"
#include "app/Wa_stop_moni.h"
#include "controls/WindowFlags.h"
#include "correction/Kakunin.h"
#include "correction/Shusei_moni.h"
#include "correction/Teisei.h"
#include "internet/Ip_list.h"
#include "links/Dll_main.h"
#include "operators/Fkey_memo_qa.h"
#include "operators/Moni8_qa.h"
#include "operators/Oshirase_qa.h"
#include "operators/Pad_input.h"
#include "operators/Renraku_qa.h"
#include "operators/Sub_input_qa.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/Karaoke.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "records/Log_viewer1.h"
#include "settings/Settei_soushin.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"

#include <QKeyEvent>

namespace {

// showNormal() brings back a hidden or minimised window, raise() puts it above the others, and
// activateWindow() asks for the keyboard.
void bringToFront(QWidget *window)
{
    window->showNormal();
    window->raise();
    window->activateWindow();
}

/// "ウィンドを開く" lets a key open a hidden window too, "無効にする" switches the keys off.
void openByKey(QWidget *window)
{
    // CheckBox78 overrules everything. With CheckBox77 off a hidden window stays hidden, but a
    // minimised one still counts as visible and comes back.
    if (!orvo2e->CheckBox78->isChecked() && (orvo2e->CheckBox77->isChecked() || window->isVisible()))
        bringToFront(window);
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
    // The window is the context of the connection, which therefore ends with it. The pointer is
    // copied because the table is gone once the constructor returns.
    for (const auto &[key, window] : keys)
        connect(key, &QAction::triggered, window, [window = window] { openByKey(window); });
    // Goes past openByKey(), so this key works even while CheckBox78 is on.
    connect(orvo2e->hkey_main, &QAction::triggered, orvo2e, [] { bringToFront(orvo2e); });
    connect(orvo2e->hkeyinput1, &QAction::triggered, orvo2e, [] {
        // If the input window is hidden and may not be opened by key, the main window takes its
        // place. The cast gives both branches one type.
        const bool opens = orvo2e->CheckBox77->isChecked() || Fsub_input_qa->isVisible();
        openByKey(opens ? static_cast<QWidget *>(Fsub_input_qa) : orvo2e);
    });
    // To and fro between the main window and the slide editor.
    connect(orvo2e->hkeyslidee1, &QAction::triggered, orvo2e, [] {
        // From the main window the key leads to the editor, from any other window to the main
        // window. While the editor is hidden and CheckBox77 is off, it does nothing in either
        // direction.
        if (orvo2e->CheckBox77->isChecked() || F_slide_editer->isVisible())
            openByKey(orvo2e->isActiveWindow() ? static_cast<QWidget *>(F_slide_editer) : orvo2e);
    });

    const std::pair<QPushButton *, QWidget *> buttons[] = {
        {orvo2e->Button45, Fmoni8_qa},
        {orvo2e->Button52, Ffkey_memo_qa},
        {orvo2e->Button86, Frenraku_qa},
        {orvo2e->Button6, Ftemp_moni_qa},
        {orvo2e->Button5, Fwa_stop_moni},
        {orvo2e->Button19, Fip_list},
        {orvo2e->Button28, F_slide_mae},
        {orvo2e->Button35, Fshusei_moni},
        {orvo2e->Button23, Fkakunin},
        {orvo2e->Button75, F_teisei},
        {orvo2e->Button_qb_90, Fkaraoke},
        {orvo2e->Button_qb_74, Fpad_input},
        {orvo2e->Button_qb_11, Fsettei_soushin},
        {orvo2e->Button46, Flog_viewer1},
        {orvo2e->Button97, Foshirase_qa},
        {orvo2e->Button15, F_msg_box},
        {orvo2e->Button49, F_DLL_main},
        {orvo2e->Button10, Fsub_input_qa},
        {orvo2e->Button91, Fgenkou_mae},
        {orvo2e->Button37, Ftemp_mae_qa},
    };
    // Calls bringToFront() directly, so neither CheckBox77 nor CheckBox78 affects the buttons.
    for (const auto &[button, window] : buttons)
        connect(button, &QPushButton::clicked, window, [window = window] { bringToFront(window); });
    // setChecked() and not a toggle: a second click leaves the box ticked.
    connect(orvo2e->Button45, &QPushButton::clicked, orvo2e->CheckBox12,
            [] { orvo2e->CheckBox12->setChecked(true); });
    // Must be connected after the loop above. Slots run in the order of connection, so the window
    // is in front before its text box takes the focus.
    connect(orvo2e->Button86, &QPushButton::clicked, Frenraku_qa->RichEdit1, qOverload<>(&QWidget::setFocus));
    // These two also turn the main window to TabSheet1, besides opening their own window.
    for (QPushButton *button : {orvo2e->Button91, orvo2e->Button37}) {
        connect(button, &QPushButton::clicked, orvo2e,
                [] { orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1); });
    }

    // On the application, the filter sees the events of all its objects, whichever window has the
    // keyboard; hence the quick exit for other event types.
    qApp->installEventFilter(this);
}

bool WindowOpeners::eventFilter(QObject *, QEvent *event)
{
    // Text boxes would keep some of these keys for themselves.
    if (event->type() != QEvent::ShortcutOverride)
        return false;
    const auto pressed = static_cast<QKeyEvent *>(event)->keyCombination();
    // True withholds the event from the text box, which then cannot claim the key, and the
    // shortcut gets it. Keys that match no action of the main window pass and are typed as usual.
    // The comparison takes in the modifiers and looks only at the shortcut, not at CheckBox77 or
    // CheckBox78.
    const QList<QAction *> actions = orvo2e->actions();
    return std::any_of(actions.begin(), actions.end(),
                       [&](const QAction *action) { return action->shortcut() == QKeySequence(pressed); });
}
