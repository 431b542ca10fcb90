#pragma once

#include "ui_Cover_1st.h"

/// Covers the desktop with a colour or a picture.
class TFcover_1st : public QWidget, public Ui::Cover_1st
{
    Q_OBJECT

public:
    TFcover_1st();
};

extern TFcover_1st *Fcover_1st;
