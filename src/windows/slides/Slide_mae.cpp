/*
 * Drives the window that sends slides from three lists, each tied by a SendingRoll to its pages
 * and the page last sent. A page chosen in a list goes through send() to the other displays by
 * F_slide_mae_qb->link and, if wanted, to the display of this PC. The radio buttons lead to
 * showView(), which lays out the panels and ends in activate(); a list that gets the focus leads
 * there too. F_slide_mae_qb needs its link and display before a page is sent or erased.
 */
#include "slides/Slide_mae.h"

#include "controls/Appearance.h"
#include "controls/Panes.h"
#include "slides/SlideDisplay.h"
#include "slides/SlideFiles.h"
#include "slides/SlideLink.h"
#include "slides/Slide_mae_qb.h"

TF_slide_mae *F_slide_mae = nullptr;

TF_slide_mae::TF_slide_mae()
{
    setupUi(this);
    resize(830, 505);
    setPaneSize(Panel2, 130);
    rolls = {{{RichEdit3, RadioButton1, Button3, Button6},
              {RichEdit4, RadioButton2, Button1, Button7},
              {RichEdit7, RadioButton3, Button2, Button8}}};
    // The connections made in follow() keep references to these elements, so the loop must not run
    // over copies.
    for (SendingRoll &roll : rolls)
        follow(roll);
    for (const QRadioButton *view : {RadioButton1, RadioButton2, RadioButton3, RadioButton4, RadioButton5})
        connect(view, &QRadioButton::toggled, this, [this](bool chosen) {
            // A change of view toggles two buttons, the old one off and the new one on; only the
            // new one counts.
            if (chosen)
                showView();
        });
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget *, const QWidget *now) {
        for (int roll = 0; roll < int(rolls.size()); ++roll) {
            // With two or three lists in view the radio buttons name no single roll, so the focus
            // tells which is active.
            if (rolls[roll].contents == now)
                activate(roll);
        }
    });
    followLook();
    followErasing();
    showView();
}

void TF_slide_mae::follow(SendingRoll &roll)
{
    connect(roll.contents, &ContentsList::pageChosen, this, [this, &roll](int page) { send(roll, page); });
    connect(roll.loadButton, &QPushButton::clicked, this, [this, &roll] { load(roll); });
    connect(roll.clearButton, &QPushButton::clicked, this, [this, &roll] {
        roll.pages = {};
        roll.sent = {};
        roll.contents->clear();
        RefreshActiveRoll();
    });
}

void TF_slide_mae::followLook()
{
    look.add({RichEdit3, RichEdit4, RichEdit7});
    look.chooseFont(Button4, FontDialog1);
    const auto chooseColour = [this](const QPushButton *button, ColorDialog &dialog) {
        connect(button, &QPushButton::clicked, this, [this, &dialog] {
            dialog.execute(this);
            // The colours are read in activate(), so naming the active roll once more repaints all
            // three lists.
            activate(active);
        });
    };
    chooseColour(Button5, ColorDialog2); // "全体"
    chooseColour(Button9, ColorDialog1); // "カーソル位置"

    connect(CheckBox8, &QCheckBox::toggled, this, [this](bool blue) { // "青数字"
        for (QLabel *label : {Label2, Label4})
            setColour(label, QPalette::WindowText, blue ? Qt::blue : Qt::red);
    });
}

/// The other displays only: here the operator goes on as if nothing had happened.
void TF_slide_mae::followErasing()
{
    const auto follow = [this](const QPushButton *button, const QString &page) {
        connect(button, &QPushButton::clicked, this, [this, page] {
            // The sent page of the roll is left alone, so the line of the end can bring the last
            // slide back.
            F_slide_mae_qb->link->send({page, {SlideFields<LineField>().fullLine()}}, sendingWindow);
        });
    };
    follow(Button10, QStringLiteral("-----同じ背景画で消去：,,同じ,,,,,,,0,0,0,0,,,,"));
    follow(Button11, QStringLiteral("-----同じ背景色で消去：,,,,,,,,,0,0,0,0,,,,"));
}

void TF_slide_mae::load(SendingRoll &roll)
{
    const std::optional<SlideRoll> file = openSlides(this);
    if (!file)
        return;
    if (!CheckBox2->isChecked()) // "追加"
        roll.pages = {};
    for (const SlidePage &page : file->pages())
        roll.pages.append(page);
    roll.pages.goTo(0);
    // Until a page of the new roll is sent, the line of the end has nothing to repeat.
    roll.sent = {};
    // Leaves a view of two or three lists for this roll alone. If the button is on already, no
    // signal comes, hence the setFocus() below.
    roll.choice->setChecked(true);
    roll.contents->list(roll.pages);
    roll.contents->setFocus();
    Label2->setText(QStringLiteral("0"));
}

/// The line of the end stands for the page that was sent before.
void TF_slide_mae::send(SendingRoll &roll, int page)
{
    // In a roll of 3 pages, page 2 is sent and numbered 3; page 3 is the line of the end, where
    // goTo() fails, the number stays and the same slide goes out again.
    if (roll.pages.goTo(page)) {
        roll.sent = roll.pages.page();
        Label2->setText(QString::number(page + 1));
    }
    if (roll.sent.spec.isEmpty())
        return;
    F_slide_mae_qb->link->send(roll.sent, sendingWindow);
    if (CheckBox1->isChecked() && F_slide_mae_qb->showsHere()) // "自分に表示する"
        F_slide_mae_qb->display->show(roll.sent);
}

/// "表示する前ロールは？"
void TF_slide_mae::showView()
{
    const bool three = RadioButton5->isChecked();
    const bool two = RadioButton4->isChecked();
    Panel10->setVisible(RadioButton1->isChecked() || two || three);
    Panel12->setVisible(RadioButton2->isChecked() || two || three);
    Panel18->setVisible(RadioButton3->isChecked() || three);
    Splitter4->setHidden(RadioButton1->isChecked());
    // At the first width of 830, two lists give Panel10 415; three give Panel10 and Panel12 276
    // each, and Panel18 is set no width.
    if (two || three)
        setPaneSize(Panel10, width() / (three ? 3 : 2));
    if (three)
        setPaneSize(Panel12, width() / 3);
    RefreshActiveRoll();
}

void TF_slide_mae::RefreshActiveRoll()
{
    // The views of two and three lists start with the first roll.
    activate(RadioButton2->isChecked() ? 1 : RadioButton3->isChecked() ? 2 : 0);
    FocusActiveRoll();
}

// Takes 0 to 2, the places in the array, which the label shows as A to C.
void TF_slide_mae::activate(int roll)
{
    active = roll;
    for (const SendingRoll &other : rolls)
        setColour(other.contents, QPalette::Base,
                  &other == &rolls[roll] ? ColorDialog1.color : ColorDialog2.color);
    Label4->setText(QChar(u'A' + roll));
}

void TF_slide_mae::FocusActiveRoll()
{
    // The constructor comes here too, before the window is shown.
    if (isVisible())
        rolls[active].contents->setFocus();
}
