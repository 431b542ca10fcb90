/*
 * Connects the buttons to their dialogs and passes on what is chosen. Caption font and colours go
 * to the stage. The look of the input boxes goes through one TextLook for five boxes, whose
 * signals come back here for the window layout and the colour warning. Code colours are kept in
 * palette labels, and the stage then only redraws.
 */
#include "stage/LookButtons.h"

#include "controls/Appearance.h"
#include "input/Sub_input_qa.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "stage/CodePalette.h"
#include "stage/Stage.h"

#include <array>

namespace {

// Only writes to the log; the colours stay as chosen. It reads the palette of the box, so callers
// set the colours first.
void warnOfInvisibleText(const QWidget *box)
{
    const QPalette &colours = box->palette();
    if (optionsSpeak() && colours.color(QPalette::Text) == colours.color(QPalette::Base))
        AddMessageLog(
            QStringLiteral("背景色と文字色を同じに指定しました。\n闇夜のカラス状態で文字が見えません。"));
}

} // namespace

LookButtons::LookButtons(Stage &stage) : stage(stage)
{
    const auto follow = [this](QPushButton *button, void (LookButtons::*choose)()) {
        connect(button, &QPushButton::clicked, this, choose);
    };
    follow(orvo2e->Button1, &LookButtons::chooseCaptionFont);
    follow(orvo2e->Button_qb_49, &LookButtons::chooseCaptionColour);
    follow(orvo2e->Button2, &LookButtons::chooseCaptionBackground);
    connect(orvo2e->Button_qb_8, &QPushButton::clicked, this, [this] { // the outline
        if (orvo2e->ColorDialog8.execute(orvo2e))
            this->stage.RedrawDisplay();
    });
    followInputBoxes();
    followPalette();
}

void LookButtons::chooseCaptionFont()
{
    if (orvo2e->FontDialog1.execute(orvo2e))
        stage.setFont(orvo2e->FontDialog1.font);
}

void LookButtons::chooseCaptionColour()
{
    // setColours takes both colours, so the one that stays is read back from the caption box.
    if (orvo2e->ColorDialog7.execute(orvo2e))
        stage.setColours(orvo2e->ColorDialog7.color, orvo2e->RichEdit2->palette().color(QPalette::Base));
    warnOfInvisibleText(orvo2e->RichEdit2);
}

void LookButtons::chooseCaptionBackground()
{
    if (orvo2e->ColorDialog1.execute(orvo2e))
        stage.setColours(orvo2e->RichEdit2->palette().color(QPalette::Text), orvo2e->ColorDialog1.color);
    warnOfInvisibleText(orvo2e->RichEdit2);
}

void LookButtons::followInputBoxes()
{
    inputBoxes.add({orvo2e->RichEdit1, orvo2e->RichEdit27, orvo2e->RichEdit11, Fsub_input_qa->RichEdit1,
                    Fsub_input_qa->Memo1});
    // fontChosen is connected further down, so this first font does not resize the window.
    inputBoxes.setFont(orvo2e->FontDialog2.font);
    inputBoxes.chooseFont(orvo2e->Button3, orvo2e->FontDialog2);
    inputBoxes.chooseTextColour(orvo2e->Button42, orvo2e->ColorDialog9);
    inputBoxes.chooseBackground(orvo2e->Button4, orvo2e->ColorDialog2);
    connect(&inputBoxes, &TextLook::fontChosen, this, &LookButtons::makeRoomForInputFont);
    connect(&inputBoxes, &TextLook::colourChosen, this, [this] {
        orvo2e->FontDialog2.color = inputBoxes.textColour();
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
        warnOfInvisibleText(orvo2e->RichEdit1);
    });
}

/// The window takes what the boxes need, not the captions.
void LookButtons::makeRoomForInputFont()
{
    // The height before the new layout is needed for the difference: if the panel grows from 120
    // to 150, a window of 700 becomes 730. A maximized window keeps its size, so there the
    // captions have to make do with the room that is left.
    const int height = orvo2e->Panel1->height();
    orvo2e->inputPanel->LayoutInputPanel();
    if (!orvo2e->isMaximized())
        orvo2e->resize(orvo2e->width(), orvo2e->height() + orvo2e->Panel1->height() - height);
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    stage.lineFit.AutoFitDisplay();
}

void LookButtons::followPalette()
{
    // Button and label belong together by position, so this order has to match that of
    // codeColours.
    const std::array buttons{orvo2e->Button_qb_23, orvo2e->Button_qb_28, orvo2e->Button_qb_33,
                             orvo2e->Button_qb_34, orvo2e->Button_qb_35, orvo2e->Button_qb_43,
                             orvo2e->Button_qb_46, orvo2e->Button_qb_48};
    const auto colours = codeColours();
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        QLabel *label = colours[i];
        connect(buttons[i], &QPushButton::clicked, this, [this, label] {
            // The dialog opens with the colour now in use. The redraw below follows a cancelled
            // dialog as well.
            orvo2e->ColorDialog3.color = colourOf(label);
            if (orvo2e->ColorDialog3.execute(orvo2e))
                setColourOf(label, orvo2e->ColorDialog3.color);
            stage.RedrawDisplay();
        });
    }
    connect(orvo2e->Button_qb_65, &QPushButton::clicked, this, [this] { // "全"
        for (QLabel *label : codeColours())
            setColourOf(label, orvo2e->RichEdit2->palette().color(QPalette::Text));
        stage.RedrawDisplay();
    });
}
