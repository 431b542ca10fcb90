#include "slides/Slide_editer.h"

#include "app/Unit1.h"
#include "controls/Panes.h"
#include "stage/Stage.h"

TF_slide_editer *F_slide_editer = nullptr;

TF_slide_editer::TF_slide_editer()
{
    setupUi(this);
    setPaneSize(GroupBox63, 90);
    setPaneSize(Panel5, 420);
    setPaneSize(GroupBox46, 195);
    for (const QPushButton *framed : {Button85, Button90}) // "枠有"
        connect(framed, &QPushButton::clicked, this, [this] {
            orvo2e->stage->RestoreMainDisplay();
            activateWindow();
        });
}

void TF_slide_editer::closeEvent(QCloseEvent *event)
{
    orvo2e->stage->RestoreMainDisplay();
    QWidget::closeEvent(event);
}
