#include "slides/Slide_mae_qb.h"

#include "app/Unit1.h"
#include "controls/Panes.h"
#include "slides/SlideDisplay.h"
#include "slides/SlideLink.h"
#include "stage/Stage.h"

TF_slide_mae_qb *F_slide_mae_qb = nullptr;

TF_slide_mae_qb::TF_slide_mae_qb()
{
    setupUi(this);
    resize(700, 510);
    setPaneSize(Panel1, 150);
    setPaneSize(Panel3, 90);
}

TF_slide_mae_qb::~TF_slide_mae_qb() = default;

void TF_slide_mae_qb::begin()
{
    display = std::make_unique<SlideDisplay>();
    link = std::make_unique<SlideLink>(*display);
}

void TF_slide_mae_qb::closeEvent(QCloseEvent *event)
{
    orvo2e->stage->RestoreMainDisplay();
    QWidget::closeEvent(event);
}
