#pragma once

#include "platform/UdpService.h"
#include "ui_Teisei.h"

/// Corrects single words on the display of every member.
class TF_teisei : public QWidget, public Ui::Teisei
{
    Q_OBJECT

public:
    TF_teisei();

    UdpService IdUDPServer1{6739};
};

extern TF_teisei *F_teisei;
