/*
 * Creates the windows, sets the global pointers by which other code reaches them, and owns them
 * until the end. The windows come first, then the openers and manners that connect to them, then
 * the begin methods, which can thus rely on every window. When the main window closes, shutDown
 * runs while they all still exist, and only then is the event loop told to quit.
 */
#include "app/Windows.h"

#include "app/ControlManners.h"
#include "app/Shutdown.h"
#include "app/WindowManners.h"
#include "app/WindowOpeners.h"
#include "controls/Appearance.h"
#include "controls/BoxNames.h"
#include "controls/NumberBoxes.h"
#include "controls/TabKey.h"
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
#include "prerolls/Renshu.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "records/Log_viewer1.h"
#include "records/Log_viewer2.h"
#include "settings/Settei_soushin.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "stage/Cover_1st.h"
#include "stage/Cover_2nd.h"
#include "stage/Sub_disp.h"
#include "team/Wa_stop_moni.h"

#include <QApplication>
#include <QLabel>

template<class Window>
void Windows::create(Window *&name)
{
    auto window = std::make_unique<Window>();
    // Set only when the constructor is through: code that needs this pointer, or a window created
    // later, belongs in begin.
    name = window.get();
    // The reference is to the global pointer itself, so it turns null with its window. QObject
    // sends destroyed from its own destructor; the window's destructor still finds the pointer
    // set.
    QObject::connect(name, &QObject::destroyed, [&name] { name = nullptr; });
    for (QLabel *label : window->template findChildren<QLabel *>())
        label->setTextFormat(Qt::PlainText); // some show what other PCs sent
    walkWithTab(*window);
    // Decided when compiling: a window without a begin method adds nothing to the list.
    if constexpr (requires { name->begin(); })
        beginnings.push_back([window = name] { window->begin(); });
    windows.push_back(std::move(window));
}

Windows::Windows() : controlManners(std::make_unique<ControlManners>())
{
    applyAppearance();
    // The first to be created and the last to go, so the other windows find it throughout their
    // lives.
    create(orvo2e);
    create(Frenraku_qa);
    create(Ftemp_mae_qa);
    create(Foshirase_qa);
    create(Fmoni8_qa);
    create(Ffkey_memo_qa);
    create(Fwa_stop_moni);
    create(Ftemp_moni_qa);
    create(Fsub_input_qa);
    create(Fip_list);
    create(Fkakunin);
    create(F_slide_mae);
    create(Fshusei_moni);
    create(F_teisei);
    create(Fkaraoke);
    create(Fpad_input);
    create(Fsub_disp);
    create(Fsettei_soushin);
    create(F_slide_mae_qb);
    create(Fcover_2nd);
    create(Fcover_1st);
    create(Fgenkou_mae);
    create(Ftabletennis2);
    create(Ftabletennis1);
    create(F_slide_editer);
    create(Flog_viewer1);
    create(Flog_viewer2);
    create(F_msg_box);
    create(F_renshu);
    create(F_DLL_main);
    openers = std::make_unique<WindowOpeners>();
    windowManners = std::make_unique<WindowManners>();
    // Runs in the order of creation. The exchange empties the list, so no window begins twice.
    for (const auto &begin : std::exchange(beginnings, {}))
        begin();
    controlManners->begin();
    for (const auto &window : windows) {
        takeWideDigits(*window);
        nameBoxes(*window);
    }
    QObject::connect(orvo2e, &Torvo2e::closing, [] {
        shutDown();
        QApplication::quit();
    });
}

Windows::~Windows()
{
    // Both go before the windows, so their event filters see nothing of the windows being taken
    // down.
    windowManners.reset();
    openers.reset();
    // The last goes first: it may still ask the windows that were there before it.
    while (!windows.empty())
        windows.pop_back();
}
