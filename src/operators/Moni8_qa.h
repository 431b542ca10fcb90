#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Moni8_qa.h"

/// The member monitor: what up to eight members are typing.
class TFmoni8_qa : public QWidget, public Ui::Moni8_qa
{
    Q_OBJECT

public:
    TFmoni8_qa();

    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TFmoni8_qa *Fmoni8_qa;
