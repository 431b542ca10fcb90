#include "slides/EditorDisplay.h"

#include "main/Unit1.h"
#include "slides/FrameBackground.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"
#include "stage/Stage.h"

EditorDisplay::EditorDisplay()
    : sequence([](const QString &name) { return backgroundPicture(name).value_or(QImage()); })
{
    const TF_slide_editer &window = *F_slide_editer;
    for (const QPushButton *button : {window.Button1, window.Button93}) // "表示"
        connect(button, &QPushButton::clicked, this, [this] { showAgain(page); });
    for (const QPushButton *button : {window.Button2, window.Button92}) // "消去"
        connect(button, &QPushButton::clicked, this, [] { F_slide_mae_qb->display->clear(); });
    for (const QPushButton *button : {window.monitorFramelessButton, window.framelessButton}) { // "枠無"
        connect(button, &QPushButton::clicked, this, [this] {
            enter();
            F_slide_editer->activateWindow();
        });
    }
    for (const QPushButton *button : {window.Button85, window.Button90}) { // "枠有"
        connect(button, &QPushButton::clicked, this, [] {
            F_slide_mae_qb->display->RestoreMainDisplay();
            F_slide_editer->activateWindow();
        });
    }

    const Screen &screen = orvo2e->stage->screen;
    window.Image1->watch(screen.picture());
    connect(&screen, &Screen::cameToRest, window.Image1, qOverload<>(&QWidget::update));
}

void EditorDisplay::show(const SlidePage &page)
{
    this->page = page;
    F_slide_mae_qb->display->show(page, sequence);
}

void EditorDisplay::showAgain(const SlidePage &page)
{
    this->page = page;
    F_slide_mae_qb->display->showAgain(page, sequence);
}

void EditorDisplay::enter()
{
    F_slide_mae_qb->display->EnterSlideDisplay();
    showAgain(page);
}
