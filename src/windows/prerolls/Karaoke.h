#pragma once

#include "controls/Dialogs.h"
#include "platform/Timer.h"
#include "ui_Karaoke.h"

/// The karaoke remote: lines that change colour as they are sung.
class TFkaraoke : public QWidget, public Ui::Karaoke
{
    Q_OBJECT

public:
    TFkaraoke();

    Timer Timer2;
    Timer Timer3;
    ColorDialog ColorDialog1{.color = Qt::red};
    ColorDialog ColorDialog2{.color = Qt::red};
};

extern TFkaraoke *Fkaraoke;
