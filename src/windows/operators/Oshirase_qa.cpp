#include "operators/Oshirase_qa.h"

#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "operators/TickerLink.h"
#include "operators/TickerRun.h"
#include "options/OptionRules.h"

#include <QShortcut>

TFoshirase_qa *Foshirase_qa = nullptr;

namespace {

constexpr QSize firstSize(760, 440);
/// The place of the settings stands for that of the strip, which begins so far below its upper edge: where
/// the pages begin, on all PCs of the team.
constexpr int pagesTop = 45;
/// Behind the text, before the next pass begins.
constexpr int gapBehindText = 20;

/// A strip that fits the characters.
int stripHeight(const QFont &font)
{
    return int(pointsOf(font) * 1.29 + 8);
}

} // namespace

TFoshirase_qa::TFoshirase_qa() : Image2(new TickerStrip(orvo2e)), run(std::make_unique<TickerRun>())
{
    setupUi(this);
    setMinimumSize(1, 1); // the strip may be lower than the pages can be
    move(deskScreen().topLeft());
    resize(firstSize);
    look.add({Image2});
    look.setFont(FontDialog1.font);
    look.setBackground(ColorDialog1.color);
    look.setTextColour(ColorDialog2.color);
    look.chooseFont(Button3, FontDialog1);
    look.chooseBackground(Button4, ColorDialog1);
    look.chooseTextColour(textColourButton, ColorDialog2);

    Image2->setText(Edit1->text());
    Edit1->selectAll(); // the first key replaces the sample
    Edit1->setFocus();
    connect(Edit1, &QLineEdit::textChanged, Image2, &TickerStrip::setText);
    // A new text comes in from the right, also while another one runs.
    connect(Edit1, &QLineEdit::textChanged, this, [this] { run->reset(); });
    connect(Button1, &QPushButton::clicked, this, [this] { StartTelop(); });
    connect(Button2, &QPushButton::clicked, this, &TFoshirase_qa::StopTelop);
    connect(Image2, &TickerStrip::settingsWanted, this, &TFoshirase_qa::showSettings);
    connect(new QShortcut(Qt::Key_F1, this), &QShortcut::activated, this, [this] {
        Image2->clear();
        showStrip();
    });
    connect(Image2, &TickerStrip::dragged, this, [this](QPoint way) { move(pos() + way); });
    nextFrame.setSingleShot(true);
    nextFrame.setTimerType(Qt::PreciseTimer);
    connect(&nextFrame, &QTimer::timeout, this, &TFoshirase_qa::showNextFrame);
}

TFoshirase_qa::~TFoshirase_qa() = default;

void TFoshirase_qa::begin()
{
    connectOptions();
    link = std::make_unique<TickerLink>();
}

void TFoshirase_qa::connectOptions()
{
    followRules({
        // Over the top rows, over the bottom rows, sent to the partner again and again
        {CheckBox4, true, CheckBox14, false},
        {CheckBox4, true, CheckBox6, false},
        {CheckBox14, true, CheckBox4, false},
        {CheckBox14, true, CheckBox6, false},
        // As high as its letters
        {CheckBox3, true, CheckBox6, false},
        // A text that stops at the left edge stays there: nothing happens at its end.
        {CheckBox11, true, CheckBox5, false},
        {CheckBox11, true, CheckBox9, false},
        {CheckBox11, true, CheckBox10, false},
        {CheckBox11, true, CheckBox8, false},
        // One choice in two windows
        {CheckBox12, true, orvo2e->CheckBox16, true},
        {CheckBox12, false, orvo2e->CheckBox16, false},
    });
    for (const QCheckBox *option : {CheckBox4, CheckBox14})
        connect(option, &QCheckBox::toggled, this, [this] {
            if (!CheckBox4->isChecked() && !CheckBox14->isChecked())
                CheckBox9->setChecked(false);
        });
    connect(CheckBox2, &QCheckBox::toggled, this,
            [this](bool on) { changeWindowFlag(*Image2, Qt::WindowStaysOnTopHint, on); });
    connect(UpDown8, &UpDown::positionChanged, this, [this](int step) { // "増分"
        for (UpDown *arrows : {UpDown4, UpDown5, UpDown6, UpDown7})
            arrows->setIncrement(step);
    });
}

void TFoshirase_qa::StartTelop(bool takesKeys)
{
    for (QWidget *window : {static_cast<QWidget *>(Image2), static_cast<QWidget *>(this)}) // it comes back
        window->setAttribute(Qt::WA_ShowWithoutActivating, !takesKeys);
    standOverFullScreen(*Image2, *orvo2e, !takesKeys);
    showStrip();
    if (takesKeys)
        Image2->activateWindow();
    run->start(UpDown3->position(), TickerRun::Clock::now());
    showNextFrame();
}

void TFoshirase_qa::showEvent(QShowEvent *event)
{
    resize(size().expandedTo(minimumSizeHint())); // a place for a low strip has no room for the pages
    QWidget::showEvent(event);
}

void TFoshirase_qa::StopTelop()
{
    nextFrame.stop();
    run->stop();
    run->reset();
    EndTelop();
    Image2->hide(); // without its text it would only cover the captions
}

void TFoshirase_qa::showNextFrame()
{
    const int way = CheckBox11->isChecked() // "スクロールを左端で止める"
                        ? Image2->width()
                        : Image2->width() + qCeil(Image2->textWidth()) + gapBehindText;
    const auto now = TickerRun::Clock::now();
    run->advance({.interval = std::chrono::milliseconds(UpDown1->position()),
                  .step = UpDown2->position(),
                  .way = way,
                  .repeats = CheckBox1->isChecked()},
                 now);
    if (!run->isRunning())
        return EndTelop();
    Image2->showTextAt(Image2->width() - run->way());
    nextFrame.start(std::chrono::ceil<std::chrono::milliseconds>(run->nextFrame(now) - now));
}

/// What "テロップ終了時の動作" says.
void TFoshirase_qa::EndTelop()
{
    const bool hides = CheckBox5->isChecked();
    const bool returns = CheckBox9->isChecked();
    if (!Image2->isVisible()) { // stopped in the settings, or nothing ran: no empty strip covers the captions
        if (hides)
            hide();
        return;
    }
    Image2->showTextAt(0);
    if (!CheckBox8->isChecked()) {
        Image2->setHidden(hides);
        if (returns)
            Image2->setGeometry(ownStripPlace());
        return;
    }
    QRect place = windowPlace(*this);
    if (!returns)
        place.moveTopLeft(Image2->pos() - QPoint(0, std::min(pagesTop, Image2->y())));
    if (CheckBox10->isChecked())
        place.setHeight(firstSize.height());
    setWindowPlace(*this, place);
    Image2->hide();
    setHidden(hides);
}

void TFoshirase_qa::showStrip()
{
    Image2->setGeometry(stripPlace());
    Image2->show();
    hide();
}

/// The text keeps its place until it runs on.
void TFoshirase_qa::showSettings()
{
    nextFrame.stop();
    run->stop();
    Image2->hide();
    showNormal();
    activateWindow();
}

QRect TFoshirase_qa::ownStripPlace() const
{
    QRect place = windowPlace(*this);
    place.setTop(place.top() + pagesTop);
    const bool fitsCharacters = CheckBox3->isChecked(); // "高さを文字大きさで自動調整する。"
    place.setHeight(std::max(1, fitsCharacters ? stripHeight(Image2->font()) : place.height()));
    return place;
}

QRect TFoshirase_qa::stripPlace() const
{
    QRect place = ownStripPlace();
    const QRect display = windowPlace(*orvo2e);
    const bool isAbove = CheckBox4->isChecked();  // "表示上部に同じ幅で重ねて表示する"
    const bool isBelow = CheckBox14->isChecked(); // "表示下部に同じ幅で重ねて表示する"
    if (isAbove || isBelow) {
        place.setWidth(display.width());
        place.moveLeft(display.left());
    }
    if (isAbove)
        place.moveTop(display.top());
    else if (isBelow)
        place.moveBottom(display.bottom());
    return place;
}
