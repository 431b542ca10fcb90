#pragma once

#include "ui_Cover_2nd.h"

/// Covers the desktop with a web page.
class TFcover_2nd : public QWidget, public Ui::Cover_2nd
{
    Q_OBJECT

public:
    TFcover_2nd();
};

extern TFcover_2nd *Fcover_2nd;
