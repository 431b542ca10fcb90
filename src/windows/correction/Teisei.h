#pragma once

#include "ui_Teisei.h"

#include <memory>

class WordCorrections;

/// Corrects single words on the display of every member.
class TF_teisei : public QWidget, public Ui::Teisei
{
    Q_OBJECT

public:
    TF_teisei();
    ~TF_teisei() override;
    void begin();

    std::unique_ptr<WordCorrections> corrections;
};

extern TF_teisei *F_teisei;
