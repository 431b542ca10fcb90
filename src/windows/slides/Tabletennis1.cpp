/*
 * Runs the window for slides of a fixed layout. FrameBoxes holds the input frames; FrameRoll,
 * FrameRouting and FrameMouse are built on it, and a choice by mouse goes straight to the routing.
 * The buttons show the page on this PC or send it as well, using the display and link of
 * F_slide_mae_qb, which must have been made before a button is pressed.
 */
#include "slides/Tabletennis1.h"

#include "controls/WindowPlace.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "slides/FrameBackground.h"
#include "slides/FrameFormat.h"
#include "slides/FrameMouse.h"
#include "slides/FrameRoll.h"
#include "slides/FrameRouting.h"
#include "slides/SlideDisplay.h"
#include "slides/SlideLink.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis2.h"

#include <QFileInfo>

TFtabletennis1 *Ftabletennis1 = nullptr;

namespace {

/// So that the operator can change it, and other copies of the program find it.
void provideBackground()
{
    // Looked up before each page is shown, so a file deleted meanwhile is written again. If it
    // cannot be written, the message says so and the page is shown all the same.
    if (QFileInfo::exists(programFile(resultsBackground)))
        return;
    const QString notice = QStringLiteral("ディフォルトの背景画「試合結果（４名ブロック）背景.jpg」が\n"
                                          "Ｖａｒｎｅｌと同じフォルダーに見つからなかったため\n");
    AddMessageLog(notice + (saveResultsBackground()
                                ? QStringLiteral("内蔵している画像をファイルとして保存しまた。")
                                : QStringLiteral("内蔵している画像をファイルとして保存しようとしましたが\n"
                                                 "書き込み禁止になっているために保存できませんでした。")));
}

/// Here and on the other displays.
void showEverywhere(const SlidePage &page)
{
    F_slide_mae_qb->display->show(page);
    F_slide_mae_qb->link->send(page);
}

} // namespace

TFtabletennis1::TFtabletennis1()
{
    setupUi(this);
    resize(654, 676);         // a whole page, where the screen has room for it
    move(onDesk({500, 230})); // the sub input window, which fills the frames, has room at its left
}

// The classes behind the unique_ptrs are complete only here, not in the header.
TFtabletennis1::~TFtabletennis1() = default;

void TFtabletennis1::begin()
{
    // The three objects below are given the frames. The header declares frames before them, so it
    // is also destroyed after them.
    frames = std::make_unique<FrameBoxes>();
    pages = std::make_unique<FrameRoll>(*frames);
    routing = std::make_unique<FrameRouting>(*frames);
    mouse = std::make_unique<FrameMouse>(*frames);
    connect(mouse.get(), &FrameMouse::chosen, routing.get(), &FrameRouting::choose);
    // The format is looked up at the click, so Ftabletennis2 need not have begun yet when this
    // connection is made.
    connect(Button19, &QPushButton::clicked, this, [] { Ftabletennis2->format->load(); }); // "ﾌｫｰﾏｯﾄ読込"
    followDisplayButtons();
}

void TFtabletennis1::followDisplayButtons()
{
    connect(Button1, &QPushButton::clicked, this, &TFtabletennis1::ShowFixedPage); // "表示（ﾁｪｯｸ）"
    connect(Button2, &QPushButton::clicked, this, &TFtabletennis1::sendPage);      // "送信＆表示"
    connect(Button17, &QPushButton::clicked, this, [this] {                        // "送・表→次頁"
        sendPage();
        // Turns only after sending, so the page that goes out is the one the operator saw.
        pages->turn(1);
    });
    connect(Button20, &QPushButton::clicked, this, [this] { // "送信": the page without its texts
        // A page without a specification is not sent at all.
        if (const QString spec = pages->storedPage().spec; !spec.isEmpty())
            showEverywhere({spec, {}});
    });
    connect(Button15, &QPushButton::clicked, this, [] { // "白消去・送信"
        // Independent of the roll: the page is made up on the spot and has no text lines.
        showEverywhere({SlideFields<PageField>(QStringLiteral("-白消去,clWhite")).fullLine(), {}});
    });
    connect(Button14, &QPushButton::clicked, this, [this] { // "入力消"
        for (const FrameBoxes::Row &row : frames->rows())
            row.frame->clear();
    });
    connect(Button16, &QPushButton::clicked, this, [] { // "枠なし画面"
        F_slide_mae_qb->display->EnterSlideDisplay();
    });
}

void TFtabletennis1::ShowFixedPage()
{
    provideBackground();
    F_slide_mae_qb->display->show(pages->page());
}

void TFtabletennis1::sendPage()
{
    // Shown first, so the background file has been seen to before the page goes out. The display
    // gets page(), the link storedPage().
    ShowFixedPage();
    F_slide_mae_qb->link->send(pages->storedPage());
}
