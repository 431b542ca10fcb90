#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Oshirase_qa.h"

/// The notice ticker: announcements that run along the display.
class TFoshirase_qa : public QWidget, public Ui::Oshirase_qa
{
    Q_OBJECT

public:
    TFoshirase_qa();

    Timer Timer1;
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 36)};
};

extern TFoshirase_qa *Foshirase_qa;
