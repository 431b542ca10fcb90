#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Slide_mae_qb.h"

/// The slide pre-roll: pages of text, pictures and films.
class TF_slide_mae_qb : public QWidget, public Ui::Slide_mae_qb
{
    Q_OBJECT

public:
    TF_slide_mae_qb();

    Timer Timer1;
    Timer Timer2;
    Timer Timer3;
    ColorDialog ColorDialog1;
    ColorDialog ColorDialog2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

protected:
    void closeEvent(QCloseEvent *event) override;
};

extern TF_slide_mae_qb *F_slide_mae_qb;
