/*
 * Declares a window whose text boxes share one font and background, with begin() to start
 * receiving once Ftemp_moni_qa points to it.
 */
#pragma once

#include "controls/Dialogs.h"
#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "ui_Temp_moni_qa.h"

/// What other PCs send from their template pre-rolls.
class TFtemp_moni_qa : public QWidget, public Ui::Temp_moni_qa
{
    Q_OBJECT

public:
    TFtemp_moni_qa();
    void begin();

    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

private:
    TextLook look;
};

extern TFtemp_moni_qa *Ftemp_moni_qa;
