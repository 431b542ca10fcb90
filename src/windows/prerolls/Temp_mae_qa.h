#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Temp_mae_qa.h"

#include <memory>

class AutoCorrection;

/// The template pre-roll: prepared texts, sent line by line with the keys.
class TFtemp_mae_qa : public QWidget, public Ui::Temp_mae_qa
{
    Q_OBJECT

public:
    TFtemp_mae_qa();
    ~TFtemp_mae_qa() override;
    void begin();

    /// What rewrites captions of all kinds on their way.
    std::unique_ptr<AutoCorrection> corrections;

    Timer Timer1;
    Timer Timer2{nullptr, 1000};
    ColorDialog ColorDialog1;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TFtemp_mae_qa *Ftemp_mae_qa;
