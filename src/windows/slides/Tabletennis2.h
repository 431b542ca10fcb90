/*
 * Declares the format window; its FrameFormat is empty until begin() and is also used by the load
 * button of Ftabletennis1.
 */
#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Tabletennis2.h"

#include <memory>

// Declared only, so the destructor is defined in the source file.
class FrameFormat;

/// Format of the fixed-layout slides.
class TFtabletennis2 : public QWidget, public Ui::Tabletennis2
{
    Q_OBJECT

public:
    TFtabletennis2();
    ~TFtabletennis2() override;
    void begin();

    std::unique_ptr<FrameFormat> format;

    ColorDialog ColorDialog1;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};
};

extern TFtabletennis2 *Ftabletennis2;
