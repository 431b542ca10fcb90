/*
 * Builds the window of three rolls, switches between its views and ties the rolls to the objects
 * that fill, correct and send them. The constructor settles look and layout; begin() then creates
 * the helpers and connects keys and rules, and needs Ftemp_mae_qa to be set, because the rules
 * reach the window through it. The radio buttons hold which rolls are in view, and showView()
 * turns that into panels and focus.
 */
#include "prerolls/Temp_mae_qa.h"

#include "controls/Panes.h"
#include "controls/WindowPlace.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/CorrectionKeys.h"
#include "prerolls/CorrectionPageRules.h"
#include "prerolls/DisplayCommands.h"
#include "prerolls/JuliusDictionary.h"
#include "prerolls/ReadManuscript.h"
#include "prerolls/ReviewKeys.h"
#include "prerolls/RollFiles.h"
#include "prerolls/RollFlow.h"
#include "prerolls/RollInbox.h"
#include "prerolls/RollKeys.h"
#include "prerolls/RollLink.h"
#include "prerolls/RollMonitor.h"
#include "prerolls/RollOptions.h"
#include "prerolls/TemplateRules.h"
#include "prerolls/TemplateSearch.h"
#include "typing/Sentences.h"

#include <array>

TFtemp_mae_qa *Ftemp_mae_qa = nullptr;

TFtemp_mae_qa::TFtemp_mae_qa()
{
    setupUi(this);
    move(onDesk({0, 40}));
    // All that is needed while sending is in view.
    resize(850, 600);
    setPaneSize(Panel3, 290);
    setPaneSize(Panel1, 378);
    look.add({RichEdit1, RichEdit2, RichEdit3});
    look.setFont(FontDialog1.font);
    look.chooseFont(Button2, FontDialog1);
    look.chooseBackground(Button3, ColorDialog1);
    // A change of view toggles two buttons, one off and one on; only the one going on lays out the
    // panels.
    for (const QRadioButton *view : {RadioButton1, RadioButton2, RadioButton3, RadioButton4, RadioButton5}) {
        connect(view, &QRadioButton::toggled, this, [this](bool chosen) {
            if (chosen)
                showView();
        });
    }
    showView();
    // FocusVisibleRoll() does nothing while the window is hidden, so the first focus is set
    // directly.
    RichEdit1->setFocus(); // when the window opens
}

// Defined here because unique_ptr needs the complete types to delete them, and the header only
// declares them.
TFtemp_mae_qa::~TFtemp_mae_qa() = default;

void TFtemp_mae_qa::begin()
{
    corrections = std::make_unique<AutoCorrection>();
    files = std::make_unique<RollFiles>();
    flow = std::make_unique<RollFlow>();
    search = std::make_unique<RollSearch>(templateSearch());
    recognised = std::make_unique<RollInbox>(*Memo4, *RichEdit1, *CheckBox30); // "ﾛｰﾙ1確認修正"
    recognised->split = [this](const QString &line) {
        // "「、」で改行する"
        return CheckBox33->isChecked() ? piecesToCommas(line) : QStringList(line);
    };
    shown = std::make_unique<RollInbox>(*Memo5, *RichEdit3, *CheckBox25); // "ロール3に表示を残す(F6訂正送信)"
    shown->showsNewest = true;
    // Shared captions gather in Memo5 on their way into roll 3; the mark for an empty line is left
    // out.
    connect(&orvo2e->input->captions, &CaptionSender::captionShared, this, [this](const QString &caption) {
        if (keepsCaptionsInRoll3() && caption != emptyLine)
            Memo5->appendPlainText(caption);
    });

    for (int number = 1; number <= 3; ++number)
        addSendingKeys(number);
    addEditorKeys(1);
    manuscript = std::make_unique<ReadManuscript>();
    for (const int number : {1, 3})
        correctionKeys.push_back(std::make_unique<CorrectionKeys>(number));
    addReviewKeys();
    addWordKey();
    followCarets();
    followLinks();
    followTemplateRules();
    followCorrectionPageRules();
    followDisplayCommands();
    connect(Button25, &QPushButton::clicked, this, registerWords); // "発音辞書登録"
}

Roll &TFtemp_mae_qa::roll(int number) const
{
    return *std::array{RichEdit1, RichEdit2, RichEdit3}.at(number - 1);
}

bool TFtemp_mae_qa::isInView(int number) const
{
    // isHidden() asks only about the parent panel itself, so the answer holds while the whole
    // window is closed; isVisible() would then say no.
    return !roll(number).parentWidget()->isHidden();
}

int TFtemp_mae_qa::onlyRollInView() const
{
    return RadioButton1->isChecked() ? 1 : RadioButton2->isChecked() ? 2 : RadioButton3->isChecked() ? 3 : 0;
}

void TFtemp_mae_qa::showOnly(int number)
{
    std::array{RadioButton1, RadioButton2, RadioButton3}.at(number - 1)->setChecked(true);
    // If the button was already chosen no signal comes, so the focus is set here too.
    FocusVisibleRoll();
}

void TFtemp_mae_qa::bringIntoView(int number)
{
    // From roll 1 alone, roll 2 opens the view of two; other missing rolls open all three.
    if (isInView(number))
        return;
    (number == 2 && onlyRollInView() == 1 ? RadioButton4 : RadioButton5)->setChecked(true);
}

void TFtemp_mae_qa::showView()
{
    const bool threeRolls = RadioButton5->isChecked();
    const bool twoRolls = RadioButton4->isChecked();
    Panel10->setVisible(RadioButton1->isChecked() || twoRolls || threeRolls);
    Panel12->setVisible(RadioButton2->isChecked() || twoRolls || threeRolls);
    Panel18->setVisible(RadioButton3->isChecked() || threeRolls);
    Splitter4->setHidden(RadioButton1->isChecked());
    // At a width of 850 a panel gets 425 in the view of two and 283 in that of three.
    if (twoRolls || threeRolls)
        setPaneSize(Panel10, width() / (threeRolls ? 3 : 2));
    if (threeRolls)
        setPaneSize(Panel12, width() / 3);
    FocusVisibleRoll();
}

void TFtemp_mae_qa::FocusVisibleRoll()
{
    // With several rolls in view onlyRollInView() gives 0, which becomes roll 1.
    if (isVisible())
        roll(std::max(1, onlyRollInView())).setFocus();
}

void TFtemp_mae_qa::closeEvent(QCloseEvent *event)
{
    CheckBox12->setChecked(false); // "自動流し開始"
    QWidget::closeEvent(event);
}
