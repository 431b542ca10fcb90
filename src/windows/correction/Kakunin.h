#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Kakunin.h"

/// The correction palette: captions pass through it before they are shown.
class TFkakunin : public QWidget, public Ui::Kakunin
{
    Q_OBJECT

public:
    TFkakunin();

    ColorDialog ColorDialog1;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TFkakunin *Fkakunin;
