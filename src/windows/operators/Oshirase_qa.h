#pragma once

#include "controls/TextLook.h"
#include "controls/TickerStrip.h"
#include "platform/Fonts.h"
#include "ui_Oshirase_qa.h"

#include <QTimer>

#include <memory>

class TickerLink;
class TickerRun;

/// The notice ticker: announcements that run along the display. This window holds its settings; the text runs
/// on a strip of its own.
class TFoshirase_qa : public QWidget, public Ui::Oshirase_qa
{
    Q_OBJECT

public:
    TFoshirase_qa();
    ~TFoshirase_qa() override;
    void begin();

    /// Runs the text on this PC. Whoever types elsewhere keeps the keys if the strip doesn't take them.
    void StartTelop(bool takesKeys = true);
    /// Takes it off again, in the way that the options say.
    void StopTelop();

    /// Tickers of the other PCs and of the pre-rolls.
    std::unique_ptr<TickerLink> link;

    /// The strip. It shows font and colours.
    TickerStrip *const Image2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 36)};
    /// Background and text.
    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2{.color = Qt::black};

protected:
    void showEvent(QShowEvent *event) override;

private:
    void connectOptions();
    void showStrip();
    void showSettings();
    void showNextFrame();
    void EndTelop();

    /// Where the strip lies when it doesn't lie over the main window.
    QRect ownStripPlace() const;
    QRect stripPlace() const;

    TextLook look;
    std::unique_ptr<TickerRun> run;
    QTimer nextFrame;
};

extern TFoshirase_qa *Foshirase_qa;
