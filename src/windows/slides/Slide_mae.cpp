#include "slides/Slide_mae.h"

#include "controls/Look.h"
#include "controls/Panes.h"

TF_slide_mae *F_slide_mae = nullptr;

TF_slide_mae::TF_slide_mae()
{
    setupUi(this);
    resize(830, 505);
    setPaneSize(Panel2, 130);
}

void TF_slide_mae::RefreshActiveRoll()
{
    if (isHidden())
        return;
    const std::array<QWidget *, 3> rolls{RichEdit3, RichEdit4, RichEdit7};
    const int active = RadioButton2->isChecked() ? 1 : RadioButton3->isChecked() ? 2 : 0;
    for (int roll = 0; roll < int(rolls.size()); ++roll)
        setColour(rolls[roll], QPalette::Base, roll == active ? ColorDialog1.color : ColorDialog2.color);
    rolls[active]->setFocus();
    Label4->setText(QChar(u'A' + active));
}
