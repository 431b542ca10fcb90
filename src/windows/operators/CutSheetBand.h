#pragma once

#include <QObject>
#include <QPoint>

class QRubberBand;

/// On the frameless display the mouse picks the part that the handwriting pad's cut sheet shows. Meanwhile
/// the captions stand still.
class CutSheetBand : public QObject
{
    Q_OBJECT

public:
    CutSheetBand();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void stretchTo(QPoint point);

    QRubberBand *band;
    QPoint start;
};
