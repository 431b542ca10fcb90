/*
 * Gives three text boxes a common look and wrapping; begin() starts the reception, which writes
 * through Ftemp_moni_qa, so that must be set before lines arrive.
 */
#include "prerolls/Temp_moni_qa.h"

#include "controls/Panes.h"
#include "prerolls/TemplateMonitor.h"

TFtemp_moni_qa *Ftemp_moni_qa = nullptr;

TFtemp_moni_qa::TFtemp_moni_qa()
{
    setupUi(this);
    setPaneSize(Panel1, 82);
    setPaneSize(Panel2, 43);
    setPaneSize(Panel4, 4);
    look.add({RichEdit1, RichEdit2, RichEdit3});
    look.setFont(FontDialog1.font);
    look.chooseFont(Button1, FontDialog1);
    look.chooseBackground(Button2, ColorDialog1);
    // The handler runs only on a change; until then the boxes keep the wrapping from setupUi().
    connect(CheckBox1, &QCheckBox::toggled, this, [this](bool on) { // "右端で折り返す"
        for (QPlainTextEdit *text : {RichEdit1, RichEdit2, RichEdit3})
            text->setLineWrapMode(on ? QPlainTextEdit::WidgetWidth : QPlainTextEdit::NoWrap);
    });
}

void TFtemp_moni_qa::begin()
{
    receiveMonitorLines();
}
