/*
 * Lets the operator correct the captions in RichEdit2 and send them to all displays. Two states
 * steer it: whether the text is open, and whether CheckBox85 is ticked, which marks a correction
 * in progress. The code ticks and unticks that box and leaves the rest to its signal, which brings
 * holdCaptions() and through it colours, focus and buttons up to date. A gap in the connection is
 * remembered as a row count until the lines have been sent, so that sendLines() can ask first.
 */
#include "stage/WordProcessorScreen.h"

#include "controls/Appearance.h"
#include "controls/ConversionInView.h"
#include "controls/Messages.h"
#include "input/InputOptions.h"
#include "internet/Ip_list.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/TeamOptions.h"

WordProcessorScreen::WordProcessorScreen(Stage &stage) : stage(stage), text(stage)
{
    connect(orvo2e->Button12, &QPushButton::clicked, this, &WordProcessorScreen::ToggleWordProcessorScreen);
    connect(orvo2e->Button13, &QPushButton::clicked, this, &WordProcessorScreen::goBack);
    connect(orvo2e->Button14, &QPushButton::clicked, this, &WordProcessorScreen::sendLines);
    connect(orvo2e->Button9, &QPushButton::clicked, this, [this] { // "行数から行間を計算"
        if (!usesSecondMonitor())
            CloseWordProcessorScreen();
    });
    // "表示用": the keys and buttons of the screen are gone.
    connect(orvo2e->RadioButton13, &QRadioButton::toggled, this, [this](bool on) {
        if (on)
            CloseWordProcessorScreen();
    });
    connect(orvo2e->CheckBox60, &QCheckBox::toggled, this, [this](bool on) { // "「送」ボタン修正を使う"
        // Without this option Button12 no longer toggles the box, so a hold would have no button
        // to end it.
        if (!on)
            orvo2e->CheckBox85->setChecked(false);
        showButtons();
    });
    connect(orvo2e->CheckBox85, &QCheckBox::toggled, this, &WordProcessorScreen::holdCaptions);
    connect(&stage, &Stage::textChanged, this, &WordProcessorScreen::nameButton);
    connect(orvo2e->CheckBox9, &QCheckBox::toggled, this, &WordProcessorScreen::nameButton);
    connect(&stage.screen, &Screen::resized, this, &WordProcessorScreen::place);
    // "Ｆ７キーを訂正キーにする。": the input box takes what is selected here.
    connect(orvo2e->RichEdit2, &InputBox::keyPressed, this, [](int key, Qt::KeyboardModifiers modifiers) {
        // The focus moves first, then the key is handed on as if it had been pressed in the input
        // box.
        if (key != Qt::Key_F7 || !f7Corrects())
            return;
        orvo2e->RichEdit1->setFocus();
        emit orvo2e->RichEdit1->keyPressed(key, modifiers);
    });
    // "インターネットのみで通信する。": whoever works at home only reads here.
    connect(Fip_list->CheckBox6, &QCheckBox::toggled, orvo2e->RichEdit2, &InputBox::setReadOnly);
    orvo2e->RichEdit2->installEventFilter(this);
}

bool WordProcessorScreen::eventFilter(QObject *, QEvent *event)
{
    // Returning true swallows the key, so the text stays as it is; other events, such as those of
    // the mouse, pass.
    if (event->type() != QEvent::KeyPress || !worksAtHome())
        return false;
    orvo2e->RichEdit1->selectAll();
    orvo2e->RichEdit1->cut();
    showMessage(QStringLiteral("遠隔入力中は、ワープロ画面は操作できません。"));
    return true;
}

void WordProcessorScreen::ToggleWordProcessorScreen()
{
    // The first click opens, and later ones switch the hold on and off. None of them closes the
    // screen: that is left to CloseWordProcessorScreen().
    if (!WordProcessorScreenOn())
        open();
    else if (correctsOnScreen())
        orvo2e->CheckBox85->toggle();
}

void WordProcessorScreen::open()
{
    place();
    text.open();
    showButtons();
    orvo2e->inputPanel->focusInput();
}

void WordProcessorScreen::place()
{
    orvo2e->RichEdit2->setGeometry(orvo2e->Panel6->rect());
}

void WordProcessorScreen::CloseWordProcessorScreen()
{
    orvo2e->CheckBox85->setChecked(false); // or captions would wait where nobody sees it
    if (!WordProcessorScreenOn())
        return;
    // The buttons are set after closing, because corrects() asks whether the text is open and "送"
    // has to vanish with it.
    text.close();
    showButtons();
    orvo2e->inputPanel->focusInput();
}

/// "再"
void WordProcessorScreen::goBack()
{
    stage.ResetDisplayView();
    if (!usesSecondMonitor()) { // else the audience looks there, and the main window keeps the text
        CloseWordProcessorScreen();
        return;
    }
    orvo2e->inputPanel->focusInput();
    AddMessageLog(QStringLiteral("「２ｎｄモニター用表示」に表示している時は、「ワ」ボタンを押すと、 \n"
                                 "「２ｎｄモニター用表示」を再描画します。「スムーズ画面」に戻るには\n"
                                 "「補W2」ページの「2ndモニターＷに表示する」のチェックを外してください。"));
}

/// "送"
void WordProcessorScreen::sendLines()
{
    if (writesInParallel()) {
        explainOption(QStringLiteral("「送」ボタン修正は、「通訳二人入力時は使用できません。"));
        return;
    }
    if (orvo2e->RichEdit2->isConverting()) // the button takes no keys, which would end the conversion
        commitConversion();
    // The question comes up only if there is a gap; without one the lines go out at once.
    const bool sends =
        !hasGap() || askBeforeHarm(QStringLiteral("通信が切れていた間の他の人の文は、この画面にありません。\n"
                                                  "送ると、その文が全員の表示から消えます。送りますか？"));
    // The hold ends whatever the answer was. After a "no" the screen stays open and the gap stays
    // noted, so the next "送" asks again.
    orvo2e->CheckBox85->setChecked(false);
    if (sends) {
        stage.SendCorrection();
        rowsAtGap.reset(); // all displays show the same again
    }
    orvo2e->inputPanel->focusInput();
}

void WordProcessorScreen::noteGap()
{
    // A later gap replaces an earlier one: the newest is the last to scroll out of the rows that
    // are sent.
    rowsAtGap = stage.text().rowCount();
}

/// Among the rows that would be sent.
bool WordProcessorScreen::hasGap() const
{
    // With 10 lines on the display and a gap noted at 40 rows, 49 rows still count as a gap (9 <
    // 10) and 50 don't. abs() covers a text that has become shorter since. The test of rowsAtGap
    // must come first, as it may be empty.
    return rowsAtGap &&
           std::abs(stage.text().rowCount() - *rowsAtGap) < stage.captions.scroll.DisplayLineCount();
}

void WordProcessorScreen::holdCaptions(bool hold)
{
    setColour(orvo2e->RichEdit1, QPalette::Base, hold ? Qt::red : orvo2e->ColorDialog2.color);
    // During a correction the Tab key no longer leads into the input box, but a click still does.
    orvo2e->RichEdit1->setFocusPolicy(hold ? Qt::ClickFocus : Qt::StrongFocus);
    showButtons();
    focusTyping();
}

void WordProcessorScreen::focusTyping()
{
    // A tick alone isn't enough: with the screen closed the keys would go into a text that nobody
    // sees.
    if (WordProcessorScreenOn() && orvo2e->CheckBox85->isChecked())
        orvo2e->RichEdit2->setFocus();
    else
        orvo2e->inputPanel->focusInput();
}

bool WordProcessorScreen::corrects() const
{
    return WordProcessorScreenOn() && correctsOnScreen();
}

void WordProcessorScreen::showButtons()
{
    nameButton();
    orvo2e->Button14->setVisible(corrects());
    // The layout comes last, when it is settled whether Button14 is shown.
    orvo2e->inputPanel->LayoutInputPanel();
}

/// It says what its next click does. In parallel it tells too that the next caption opens a line: "■".
void WordProcessorScreen::nameButton()
{
    // A possible correction goes before the parallel sign, so "■" can't appear while corrects()
    // holds.
    if (corrects())
        orvo2e->Button12->setText(orvo2e->CheckBox85->isChecked() ? QStringLiteral("動")
                                                                  : QStringLiteral("止"));
    else if (writesInParallel() && !stage.hasLine(0))
        orvo2e->Button12->setText(QStringLiteral("■"));
    else
        orvo2e->Button12->setText(QStringLiteral("ワ"));
}
