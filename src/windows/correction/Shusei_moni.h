#pragma once

#include "controls/TextLook.h"
#include "ui_Shusei_moni.h"

#include <memory>

class CorrectorWatch;
struct PaletteLine;

/// Shows what stands in the palette of another PC while it is corrected there.
class TFshusei_moni : public QWidget, public Ui::Shusei_moni
{
    Q_OBJECT

public:
    TFshusei_moni();
    ~TFshusei_moni() override;
    void begin();

    TextLook look;
    std::unique_ptr<CorrectorWatch> watch;

private:
    void showLine(const PaletteLine &line);
};

extern TFshusei_moni *Fshusei_moni;
