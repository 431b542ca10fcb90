#pragma once

#include "ui_Teisei.h"

/// Corrects single words on the display of every member.
class TF_teisei : public QWidget, public Ui::Teisei
{
    Q_OBJECT

public:
    TF_teisei();
};

extern TF_teisei *F_teisei;
