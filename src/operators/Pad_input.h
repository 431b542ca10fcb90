/*
 * Declares a window that owns its UdpService, which lives as long as the window.
 */
#pragma once

#include "platform/UdpService.h"
#include "ui_Pad_input.h"

/// The handwriting pad.
class TFpad_input : public QWidget, public Ui::Pad_input
{
    Q_OBJECT

public:
    TFpad_input();

    UdpService IdUDPServer1{6737};
};

extern TFpad_input *Fpad_input;
