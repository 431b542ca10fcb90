#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Genkou_mae.h"

/// The manuscript pre-roll: up to three texts that scroll along.
class TFgenkou_mae : public QWidget, public Ui::Genkou_mae
{
    Q_OBJECT

public:
    TFgenkou_mae();

    Timer Timer1;
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
    OpenDialog OpenDialog1;
    SaveDialog SaveDialog4;
};

extern TFgenkou_mae *Fgenkou_mae;
