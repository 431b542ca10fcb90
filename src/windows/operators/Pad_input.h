#pragma once

#include "operators/DrawingSheet.h"
#include "ui_Pad_input.h"

#include <QTimer>

#include <memory>

class CutSheetBand;
class DrawingHold;
struct PenPoint;
struct ReceivedText;

/// The handwriting pad. The stage lies under the captions of the frameless display, point for point; the cut
/// sheet shows a part of it in which one draws on what stands there. The partner's stage follows.
class TFpad_input : public QWidget, public Ui::Pad_input
{
    Q_OBJECT

public:
    TFpad_input();
    ~TFpad_input() override;
    void begin();

    void ClearPadImages();
    void ClearCutSheet();
    /// The captions stand still here and at the partner, all of them shown.
    void StopScrollForDrawing();
    void ResumeScrollAfterDrawing();

    /// Takes a part of the display to draw on.
    void cutOut(const QRect &part);

    std::unique_ptr<DrawingHold> hold;

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void connectButtons();
    void connectOptions();
    void fixCutSheet(bool on);

    void drawAt(const Canvas *canvas, QPoint point, bool draws);
    void moveStagePen(const PenPoint &point);
    void receive(const ReceivedText &received);
    void send(const PenPoint &point) const;
    bool sendsToPartner() const;
    void tellPartner(const QString &setting) const;
    /// The same for what the operator has just chosen here, who learns when there is no partner.
    void sendChoice(const QString &setting) const;
    void showSheets();

    DrawingSheet::Pen pen() const;

    DrawingSheet stage;
    DrawingSheet cutSheet;
    /// Where the cut sheet lies on the stage.
    QRect CutSheetRect;
    std::unique_ptr<CutSheetBand> band;
    /// The captions of the partner's audience would go on standing still if that datagram were lost.
    QTimer releaseAgain;
};

extern TFpad_input *Fpad_input;
