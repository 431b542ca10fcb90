#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Msg_box.h"

/// The message log.
class TF_msg_box : public QWidget, public Ui::Msg_box
{
    Q_OBJECT

public:
    TF_msg_box();

    Timer Timer1{nullptr, 1000};
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TF_msg_box *F_msg_box;
