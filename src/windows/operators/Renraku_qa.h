#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Renraku_qa.h"

/// The contact window: short messages between the operators.
class TFrenraku_qa : public QWidget, public Ui::Renraku_qa
{
    Q_OBJECT

public:
    TFrenraku_qa();

    Timer Timer1;
    Timer Timer2;
    Timer Timer3;
    Timer Timer4;
    Timer Timer5;
    ColorDialog ColorDialog1{.color = Qt::red};
    ColorDialog ColorDialog2{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 12)};
};

extern TFrenraku_qa *Frenraku_qa;
