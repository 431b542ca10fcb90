#pragma once

#include "ui_Shusei_moni.h"

/// Shows what the palettes of other PCs are correcting.
class TFshusei_moni : public QWidget, public Ui::Shusei_moni
{
    Q_OBJECT

public:
    TFshusei_moni();
};

extern TFshusei_moni *Fshusei_moni;
