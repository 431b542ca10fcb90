#include "slides/Slide_mae_qb.h"

#include "app/Unit1.h"
#include "controls/Panes.h"
#include "stage/Stage.h"

TF_slide_mae_qb *F_slide_mae_qb = nullptr;

TF_slide_mae_qb::TF_slide_mae_qb()
{
    setupUi(this);
    resize(700, 510);
    setPaneSize(Panel1, 150);
    setPaneSize(Panel3, 90);
}

void TF_slide_mae_qb::closeEvent(QCloseEvent *event)
{
    orvo2e->stage->RestoreMainDisplay();
    QWidget::closeEvent(event);
}
