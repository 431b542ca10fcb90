/*
 * Sets up the slide editor's window and joins its parts. The constructor only lays out the
 * controls; begin() makes the parts that work with them, and has to run before takeMainWindow() or
 * closeEvent(), which use them unchecked. After that, changing pages in the window decides whether
 * a running flow ends and what the display shows.
 */
#include "slides/Slide_editer.h"

#include "controls/Panes.h"
#include "controls/WindowPlace.h"
#include "slides/EditorDisplay.h"
#include "slides/EditorLayout.h"
#include "slides/FormatPage.h"
#include "slides/ScriptDesk.h"
#include "slides/ScriptFiles.h"
#include "slides/ScriptTimes.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"
#include "slides/SourceText.h"
#include "stage/StageOptions.h"

TF_slide_editer *F_slide_editer = nullptr;

namespace {

/// What the display shows until there is a script.
SlidePage welcome()
{
    return {QStringLiteral("-,clWhite,,0,0,640,480"),
            {QStringLiteral("このウィンドを見ながら,20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック"),
             QStringLiteral("書式などの設定をします。,20,r1,36,clBlack,c,c,,,,"),
             QStringLiteral("初めての方は、,20,r1.5,36,clBlack,c,c,,,,"),
             QStringLiteral("「操作の流れ」ページを,20,r1,36,clBlack,c,c,,,,"),
             QStringLiteral("最初に読んでください。,20,r1,36,clBlack,c,c,,,,"),
             QStringLiteral("Ctrl+eで、この「確認」ウィンドと,20,r1.5,30,clBlack,c,c,,,,"),
             QStringLiteral("「エディタ」ウィンドの,20,r1,30,clBlack,c,c,,,,"),
             QStringLiteral("前面、背面を切り替えます。,20,r1,30,clBlack,c,c,,,,")}};
}

} // namespace

TF_slide_editer::TF_slide_editer()
{
    setupUi(this);
    resize(1008, 718);
    // At the lower right, so that something of the display can be seen.
    move(onDesk({std::max(0, deskScreen().width() - 1012), std::max(50, deskScreen().height() - 745)}));
    setPaneSize(GroupBox63, 138);
    setPaneSize(quickSetup, 495);
    setPaneSize(Panel5, 440);
    setPaneSize(GroupBox46, 180);
    setPaneSize(GroupBox53, 250);
    setPaneSize(GroupBox56, 440);
}

// Defined here because the header only declares the classes that the unique_ptrs hold, and
// deleting them needs the whole types.
TF_slide_editer::~TF_slide_editer() = default;

// The order matters: each part takes references to parts made before it, as ScriptDesk does to the
// display and the formats. followPages() comes last because its handler uses desk and formats.
void TF_slide_editer::begin()
{
    display = std::make_unique<EditorDisplay>();
    formats = std::make_unique<FormatPage>(*display);
    desk = std::make_unique<ScriptDesk>(*display, *formats);
    times = std::make_unique<ScriptTimes>(*desk);
    files = std::make_unique<ScriptFiles>(*desk, *formats);
    source = std::make_unique<SourceText>();
    editorLayout = std::make_unique<EditorLayout>();
    followPages();
}

void TF_slide_editer::followPages()
{
    connect(PageControl1, &QTabWidget::currentChanged, this, [this] {
        const QWidget *page = PageControl1->currentWidget();
        RadioButton61->setChecked(true); // "先頭行"
        // Going to the editing page shows its slide again and lets a flow run on; every other page
        // ends the flow.
        if (page == TabSheet3)           // "編集"
            return desk->showAgain();
        desk->endsFlow();
        if (page == TabSheet2) // "表示書式指定"
            formats->showSample();
    });
}

void TF_slide_editer::takeMainWindow()
{
    // The welcome appears only while the window is still hidden and the script is empty, so
    // calling this again with the editor open doesn't draw over a slide.
    if (!isVisible() && desk->script().pages().isEmpty() && !usesSecondMonitor()) // it isn't for an audience
        display->show(welcome());
    display->enter();
    editorLayout->loadAtStart();
}

void TF_slide_editer::closeEvent(QCloseEvent *event)
{
    // The flow ends before the captions return, so that it can't bring up another slide after
    // them.
    desk->endsFlow();
    F_slide_mae_qb->display->RestoreMainDisplay();
    QWidget::closeEvent(event);
}
