/*
 * Keeps the second display and the main window in step: closing it unticks CheckBox_qb_38, and
 * each resize writes the new width and height into two boxes there.
 */
#include "operators/Sub_disp.h"

#include "app/Unit1.h"

TFsub_disp *Fsub_disp = nullptr;

TFsub_disp::TFsub_disp()
{
    setupUi(this);
    setAttribute(Qt::WA_ShowWithoutActivating);
}

void TFsub_disp::closeEvent(QCloseEvent *event)
{
    orvo2e->CheckBox_qb_38->setChecked(false); // "2ndモニターＷに表示する"
    QWidget::closeEvent(event);
}

void TFsub_disp::resizeEvent(QResizeEvent *event)
{
    orvo2e->Edit_qb_45->setText(QString::number(width()));
    orvo2e->Edit_qb_46->setText(QString::number(height()));
    QWidget::resizeEvent(event);
}
