/*
 * Brings the program back to its first settings when the operator confirms it. remember() has to
 * run before that: it keeps the settings text and the ticked check boxes of that moment. restore()
 * closes the slides, sets the check boxes, applies the kept lines with a list of preferred values
 * behind them, and finally puts the windows in fixed places. Later steps override earlier ones, so
 * their order matters.
 */
#include "settings/SettingsDefaults.h"

#include "controls/Messages.h"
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
#include "options/MessageLog.h"
#include "options/Msg_box.h"
#include "options/QuietOptions.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/Karaoke.h"
#include "prerolls/Renshu.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "records/Log_viewer1.h"
#include "settings/Settei_soushin.h"
#include "settings/Settings.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "stage/Stage.h"
#include "stage/Sub_disp.h"
#include "team/Wa_stop_moni.h"

namespace {

/// Who starts over gets some settings otherwise than the first start brings them: what suits most teams.
QStringList betterThanAtFirst()
{
    // Each entry is number:value without a description. Colours are one number with blue in the
    // highest of three bytes: 255 * 65536 = 16711680 is pure blue, and 255 * 256 for green on top
    // makes 16776960, light blue. The words must be those of the setting concerned, since only its
    // exact "on" word switches it on.
    return {"35:on",                          // "スクロール速度自動加速"
            "36:16711680",                    // text that is being converted: blue
            "37:16777215",                    // on white
            "38:off",                         // "空行のみ改行"
            "40:",          "41:",     "42:", // no exam marks on the function keys
            "64:on",                          // "入力をＬＡＮに流す。"
            "75:on",                          // "Varnel終了時に自動保存する。"
            "101:off",                        // "くくる。"
            "104:on",  // "ウィンドリサイズ時に行数を自動調整する。"
            "128:off", // "入力位置を■◆で表示。"
            "160:38",       "580:2",   "702:33", // the contact window has its history in view
            "590:124",      "711:155", "795:45", // in small windows the texts get more room than the options
            "276:16776960",                      // outlines: light blue
            "277:true",                          // "行数・行間を自動調整"
            "808:false",                         // "Ｄｅｌキー/Clsキーにする。"
            "826:0",                             // "初心者用"
            "862:true",                          // "改行を「■」で表示"
            "895:true",                          // the message log: "常に前面にする"
            "802:1",        "801:0"};
}

/// Their rolls stop, and the display shows captions in its frame.
void closeSlides()
{
    for (QWidget *window : std::initializer_list<QWidget *>{F_slide_mae, F_slide_mae_qb, F_slide_editer,
                                                            Ftabletennis1, Ftabletennis2}) {
        // close() sends a close event to a hidden window too, so windows that aren't open are
        // passed over.
        if (window->isVisible())
            window->close();
    }
    F_slide_mae_qb->display->RestoreMainDisplay();
}

void placeWindows()
{
    // The main window goes first, because the place of Fkaraoke below is taken from the height of
    // one of its panels.
    setWindowPlace(*orvo2e, onDesk({0, 0, 640, 480}));
    const std::pair<QWidget *, QRect> places[] = {
        {Fwa_stop_moni, {0, 0, 300, 300}},
        {Fmoni8_qa, {0, 0, 433, 285}},
        {Frenraku_qa, {0, 0, 255, 200}},
        {Ffkey_memo_qa, {25, 80, 217, 333}},
        {Fkaraoke, {160, orvo2e->Panel6->height(), 531, 217}},
        {Ftemp_mae_qa, {0, 40, 640, 350}},
        {Fsub_input_qa, {238, 372, 491, 247}},
        {Foshirase_qa, {0, 0, 760, 440}},
        {F_slide_mae_qb, {0, 0, 640, 460}},
        {Fpad_input, {0, 0, 580, 490}},
        {Flog_viewer1, {0, 0, 683, 380}},
        {Fgenkou_mae, {0, 40, 640, 350}},
        {Fip_list, {50, 50, 707, 520}},
        {Fkakunin, {0, 0, 410, 360}},
        {F_slide_mae, {0, 0, 640, 460}},
        {Fshusei_moni, {10, 10, 410, 360}},
        {Ftemp_moni_qa, {0, 0, 450, 230}},
        {F_teisei, {0, 480, 350, 280}},
        {F_DLL_main, {0, 0, 630, 262}},
    };
    for (const auto &[window, place] : places) {
        // Hidden before it moves, and not shown again: after starting over these windows are
        // closed.
        window->hide();
        setWindowPlace(*window, onDesk(place));
    }
    // The first two are only hidden and keep their place. Fsub_disp gets its own from setPlace(),
    // without onDesk().
    for (QWidget *window : std::initializer_list<QWidget *>{F_renshu, Fsettei_soushin, Fsub_disp})
        window->hide();
    Fsub_disp->setPlace({100, 100, 640, 480});
    constexpr QSize log(320, 240); // half the main window
    // QRect::right() is the last column inside, hence the + 1. On a screen with columns 0 to 1919
    // the left edge is 1919 + 1 - 320 = 1600, and the window ends flush with the screen.
    setWindowPlace(*F_msg_box, {{deskScreen().right() + 1 - log.width(), deskScreen().top()}, log});
}

} // namespace

SettingsDefaults::SettingsDefaults()
{
    connect(orvo2e->Button67, &QPushButton::clicked, this, [this] {
        if (askYesNo(QStringLiteral("全ての設定を初期値に戻します。よろしいですか？")))
            restore();
    });
}

void SettingsDefaults::remember()
{
    // Goes through orvo2e->settings, so the constructor can't do this: it runs while the Settings
    // object around it is still being built.
    lines = orvo2e->settings->text.WriteDisplaySettings();
    ticked = orvo2e->findChildren<QCheckBox *>();
    // Only ticked boxes stay in the list; being absent from it is what later means unticked.
    ticked.removeIf([](const QCheckBox *option) { return !option->isChecked(); });
}

void SettingsDefaults::restore()
{
    orvo2e->Label67->setText(QStringLiteral("初期値に戻した"));
    AddMessageLog(QStringLiteral("★「初期値に戻す」ボタン押した。"));
    // Lives to the end of the function and so spans all the steps below; the log entry above is
    // made before it.
    const QuietOptions quiet;
    closeSlides();
    orvo2e->stage->ClearInlinePictures();
    // Covers the boxes under orvo2e, including those without a line in the text. A box created
    // after remember() isn't in the list and gets unticked.
    for (QCheckBox *option : orvo2e->findChildren<QCheckBox *>())
        option->setChecked(ticked.contains(option));
    // Follows the check boxes so that the lines have the last word on boxes that both know. The
    // preferred values stand behind the remembered ones for the same reason.
    orvo2e->settings->text.ApplyDisplaySettings(lines + betterThanAtFirst());
    Ftemp_mae_qa->showOnly(1);
    F_slide_mae->RadioButton1->setChecked(true); // "Ａ"
    // Must stay behind the lines, which hold window places too and would move the windows away
    // again.
    placeWindows();
}
