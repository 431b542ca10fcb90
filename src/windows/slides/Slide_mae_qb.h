#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Slide_mae_qb.h"

#include <memory>

class SlideDisplay;
class SlideLink;

/// The slide pre-roll: pages of text, pictures and films.
class TF_slide_mae_qb : public QWidget, public Ui::Slide_mae_qb
{
    Q_OBJECT

public:
    TF_slide_mae_qb();
    ~TF_slide_mae_qb() override;
    void begin();

    /// For all windows that show slides.
    std::unique_ptr<SlideDisplay> display;
    std::unique_ptr<SlideLink> link;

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
