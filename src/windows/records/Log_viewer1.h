#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Log_viewer1.h"

/// The log viewer, which also takes notes.
class TFlog_viewer1 : public QWidget, public Ui::Log_viewer1
{
    Q_OBJECT

public:
    TFlog_viewer1();

    Timer Timer1{nullptr, 1000};
    Timer Timer2;
    Timer Timer3;
    ColorDialog ColorDialog1;
    ColorDialog ColorDialog2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
    OpenDialog OpenDialog1;
    OpenDialog OpenDialog2;
    SaveDialog SaveDialog1;
};

extern TFlog_viewer1 *Flog_viewer1;
