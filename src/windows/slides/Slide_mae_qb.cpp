/*
 * Runs the window in which the slide roll is written, listed and shown. begin() makes the display,
 * the link and the editing parts and connects the controls; it uses the stage of the main window,
 * which has to exist by then. An edit in the panel goes into the roll at once and, if this PC
 * shows slides, to the display. A page chosen in the list becomes the current one, goes out over
 * the link if wanted, and reaches the editing fields and the display through showPage().
 */
#include "slides/Slide_mae_qb.h"

#include "controls/Appearance.h"
#include "controls/Panes.h"
#include "guides/BuiltInTexts.h"
#include "main/Unit1.h"
#include "slides/DefaultsPage.h"
#include "slides/LineEditing.h"
#include "slides/PageEditing.h"
#include "slides/PagePanel.h"
#include "slides/PageTimeBoxes.h"
#include "slides/SlideDisplay.h"
#include "slides/SlideFlow.h"
#include "slides/SlideLink.h"
#include "slides/SlideTexts.h"
#include "stage/Stage.h"

#include <QScrollBar>
#include <QStyle>

TF_slide_mae_qb *F_slide_mae_qb = nullptr;

TF_slide_mae_qb::TF_slide_mae_qb()
{
    setupUi(this);
    resize(700, 510);
    setPaneSize(Panel1, 150);
    setPaneSize(Panel3, 90);
    RichEdit4->setPlainText(builtInText(QStringLiteral("slide-guide")).join(u'\n'));
}

// Stands here because the header only declares the classes held by the unique_ptrs, and deleting
// them needs the whole types.
TF_slide_mae_qb::~TF_slide_mae_qb() = default;

void TF_slide_mae_qb::begin()
{
    display = std::make_unique<SlideDisplay>();
    // SlideLink is given the display, so the display is made first.
    link = std::make_unique<SlideLink>(*display);
    followPanel();
    followContents();
    followDisplayButtons();
    followFilmButtons();
    followLook();
    texts = std::make_unique<SlideTexts>();
    flow = std::make_unique<SlideFlow>();

    const Screen &screen = orvo2e->stage->screen;
    Image1->watch(screen.picture());
    // update() has several overloads; qOverload<>() picks the one without arguments.
    connect(&screen, &Screen::cameToRest, Image1, qOverload<>(&QWidget::update));
}

void TF_slide_mae_qb::followPanel()
{
    // DefaultsPage and LineEditing are given the panel, so it has to be there before them.
    panel = std::make_unique<PagePanel>(*this);
    defaults = std::make_unique<DefaultsPage>(*panel);
    lines = std::make_unique<LineEditing>(*panel);
    pages = std::make_unique<PageEditing>();
    lines->show(roll.page());
    connect(panel.get(), &FormatPanel::edited, this, [this] {
        if (roll.isEmpty()) { // the first page comes into being while somebody types
            roll.append(panel->page());
            BuildContentsList();
            lines->show(roll.page());
        }
        // The roll is up to date after each edit, but the list is not: it is built again when its
        // tab is opened.
        roll.store(panel->page());
        if (showsHere())
            display->showAgain(roll.page());
    });
    times = std::make_unique<PageTimeBoxes>(*this);
    connect(times.get(), &PageTimeBoxes::chosen, this,
            [this](const QString &time) { panel->change(PageField::PageTime, time); });
}

void TF_slide_mae_qb::followContents()
{
    RichEdit3->setFocus();
    connect(RichEdit3, &ContentsList::pageChosen, this, [this](int page) {
        // The result is not needed: where goTo() refuses, the current page stays and is sent and
        // shown once more.
        roll.goTo(page);
        if (CheckBox1->isChecked() && !roll.isEmpty()) // "送信する"
            link->send(roll.page());
        showPage();
    });
    connect(RichEdit3, &ContentsList::marked, this, [this](int page) {
        if (CheckBox5->isChecked()) // "連動スクロール"
            RichEdit2->verticalScrollBar()->setValue(roll.firstLine(page));
    });
    // "…目次に「ページ全体」指定も表示"
    connect(CheckBox3, &QCheckBox::toggled, this, &TF_slide_mae_qb::BuildContentsList);
    connect(PageControl1, &QTabWidget::currentChanged, this, [this] {
        if (PageControl1->currentWidget() == TabSheet2) { // "表示・送信"
            BuildContentsList();
            focusContents();
        } else if (PageControl1->currentWidget() == TabSheet1 && Edit5->isVisible()) { // "作成・修正"
            Edit5->setFocus(); // not the title, which nobody but the operator reads
        }
    });
}

void TF_slide_mae_qb::followDisplayButtons()
{
    connect(Button1, &QPushButton::clicked, this, &TF_slide_mae_qb::ShowSlideOnOwnDisplay); // "表示"
    connect(Button2, &QPushButton::clicked, this, [this] { display->clear(); });            // "消去"
    connect(Button17, &QPushButton::clicked, this, [this] {                                 // "枠無"
        // Done even if "自分に表示" is off; the page itself follows only if it is on.
        display->EnterSlideDisplay();
        ShowSlideOnOwnDisplay();
        // Comes last, to bring the keys back to this window after the change of display.
        activateWindow();
    });
}

void TF_slide_mae_qb::followFilmButtons()
{
    const struct
    {
        QToolButton *button;
        FilmOrder meaning;
        QStyle::StandardPixmap picture;
    } buttons[] = {{FilmPlay, FilmOrder::Play, QStyle::SP_MediaPlay},
                   {FilmPause, FilmOrder::Pause, QStyle::SP_MediaPause},
                   {FilmStop, FilmOrder::Stop, QStyle::SP_MediaStop},
                   {FilmNext, FilmOrder::ToEnd, QStyle::SP_MediaSkipForward},
                   {FilmPrevious, FilmOrder::ToStart, QStyle::SP_MediaSkipBackward},
                   {FilmStep, FilmOrder::StepForward, QStyle::SP_MediaSeekForward},
                   {FilmBack, FilmOrder::StepBack, QStyle::SP_MediaSeekBackward}};
    for (const auto &[button, meaning, picture] : buttons) {
        button->setIcon(style()->standardIcon(picture));
        // The meaning is copied into the lambda, since the table is gone when this method returns.
        connect(button, &QToolButton::clicked, this,
                [this, meaning = meaning] { display->film.press(meaning); });
    }
}

void TF_slide_mae_qb::followLook()
{
    connect(CheckBox8, &QCheckBox::toggled, this, [this](bool blue) { // "数字を青にする"
        for (QLabel *label : {Label2, Label3})
            setColour(label, QPalette::WindowText, blue ? Qt::blue : Qt::red);
    });
    // showsHere() reads the same box, so the small picture and the slides on this PC are switched
    // together.
    connect(CheckBox11, &QCheckBox::toggled, Image1, &QWidget::setVisible); // "自分に表示"
}

void TF_slide_mae_qb::takeMainWindow()
{
    if (!showsHere())
        return;
    display->EnterSlideDisplay();
    ShowSlideOnOwnDisplay();
}

void TF_slide_mae_qb::showPage()
{
    // Pages count from 0, the label from 1.
    Label2->setText(QString::number(roll.current() + 1));
    lines->show(roll.page());
    ShowSlideOnOwnDisplay();
}

void TF_slide_mae_qb::turnPages(int step)
{
    // On the last of 3 pages current() is 2, and a step of 1 asks for page 3: goTo() refuses, and
    // neither the number nor the display changes.
    if (roll.goTo(roll.current() + step))
        showPage();
}

void TF_slide_mae_qb::ShowSlideOnOwnDisplay()
{
    if (showsHere() && !roll.isEmpty())
        display->show(roll.page());
}

void TF_slide_mae_qb::BuildContentsList()
{
    RichEdit2->setPlainText(roll.lines().join(u'\n'));
    RichEdit3->list(roll, CheckBox3->isChecked());
    Label2->setText(QString::number(roll.current() + 1));
}

void TF_slide_mae_qb::showContents()
{
    PageControl1->setCurrentWidget(TabSheet2);
    focusContents();
}

void TF_slide_mae_qb::focusContents()
{
    // showContents() can be called while the window itself is hidden.
    if (RichEdit3->isVisible())
        RichEdit3->setFocus();
}

void TF_slide_mae_qb::closeEvent(QCloseEvent *event)
{
    // The flow ends before the main display is put back, so that it does not run on behind a
    // closed window. Both objects come from begin(), which must have run before the window is
    // closed.
    flow->stop();
    display->RestoreMainDisplay();
    QWidget::closeEvent(event);
}
