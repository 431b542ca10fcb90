#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Temp_moni_qa.h"

/// What other PCs send from their template pre-rolls.
class TFtemp_moni_qa : public QWidget, public Ui::Temp_moni_qa
{
    Q_OBJECT

public:
    TFtemp_moni_qa();

    ColorDialog ColorDialog1;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TFtemp_moni_qa *Ftemp_moni_qa;
