#pragma once

#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "ui_Wa_stop_moni.h"

/// The held-text window: captions kept back while the display is corrected.
class TFwa_stop_moni : public QWidget, public Ui::Wa_stop_moni
{
    Q_OBJECT

public:
    TFwa_stop_moni();

    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

private:
    TextLook look;
};

extern TFwa_stop_moni *Fwa_stop_moni;
