/*
 * Declares the practice window together with the timers and dialog settings that others use
 * through F_renshu.
 */
#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Renshu.h"

#include <memory>

class Practice;
class TextLook;

/// The typing practice.
class TF_renshu : public QWidget, public Ui::Renshu
{
    Q_OBJECT

public:
    TF_renshu();
    ~TF_renshu() override;
    // Called after F_renshu is set, since what it creates uses that pointer.
    void begin();

    // Practice connects both timers and sets their intervals: this one times the lines, the other
    // the seconds shown.
    Timer nextDue;
    Timer countdown;
    /// Of the model, and of the two texts side by side.
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 12)};
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog2{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 16)};
    ColorDialog ColorDialog2{.color = Qt::white};

protected:
    void showEvent(QShowEvent *event) override;
    void closeEvent(QCloseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void fitPage();
    void saveTypedText();
    void followScrollButtons();

    std::unique_ptr<Practice> practice;
    std::unique_ptr<TextLook> modelLook;
    std::unique_ptr<TextLook> comparisonLook;
    // Height to return to from the other pages; 0 until the window is first shown.
    int ModelPageHeight = 0;
};

extern TF_renshu *F_renshu;
