/*
 * Declares the sending window, in which each SendingRoll joins a list and its buttons to the pages
 * loaded into it and the last one sent. Connections refer to the elements of the array, so these
 * must stay in place as long as the window lives.
 */
#pragma once

#include "controls/Dialogs.h"
#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "slides/SlideRoll.h"
#include "ui_Slide_mae.h"

#include <array>

/// Sends slides from three pre-rolls.
class TF_slide_mae : public QWidget, public Ui::Slide_mae
{
    Q_OBJECT

public:
    TF_slide_mae();

    /// The chosen one of the three pre-rolls gets the keys and its colour.
    void RefreshActiveRoll();

    // Background of the active list; ColorDialog2 gives that of the other two.
    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2{.color = QColor(192, 192, 192)};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

private:
    struct SendingRoll
    {
        ContentsList *contents;
        QRadioButton *choice;
        const QPushButton *loadButton;
        const QPushButton *clearButton;
        SlideRoll pages = {};
        SlidePage sent = {};
    };

    void follow(SendingRoll &roll);
    void followLook();
    void followErasing();
    void load(SendingRoll &roll);
    void send(SendingRoll &roll, int page);
    void showView();
    void activate(int roll);
    void FocusActiveRoll();

    std::array<SendingRoll, 3> rolls;
    int active = 0;
    TextLook look;
};

extern TF_slide_mae *F_slide_mae;
