#pragma once

#include "controls/TextLook.h"
#include "ui_Shusei_moni.h"

struct PaletteLine;

/// Shows what stands in the palette of another PC while it is corrected there.
class TFshusei_moni : public QWidget, public Ui::Shusei_moni
{
    Q_OBJECT

public:
    TFshusei_moni();
    void begin();

    TextLook look;

private:
    void showLine(const PaletteLine &line);
};

extern TFshusei_moni *Fshusei_moni;
