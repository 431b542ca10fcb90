#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Slide_mae.h"

/// Sends slides from three pre-rolls.
class TF_slide_mae : public QWidget, public Ui::Slide_mae
{
    Q_OBJECT

public:
    TF_slide_mae();

    /// The chosen one of the three pre-rolls gets the keys and its colour.
    void RefreshActiveRoll();

    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2{.color = QColor(192, 192, 192)};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TF_slide_mae *F_slide_mae;
