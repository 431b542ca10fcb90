#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Slide_editer.h"

/// The slide editor.
class TF_slide_editer : public QWidget, public Ui::Slide_editer
{
    Q_OBJECT

public:
    TF_slide_editer();

    Timer Timer2;
    Timer Timer3;
    ColorDialog ColorDialog1;
    ColorDialog ColorDialog2;
    ColorDialog ColorDialog3;
    ColorDialog ColorDialog4;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

protected:
    void closeEvent(QCloseEvent *event) override;
};

extern TF_slide_editer *F_slide_editer;
