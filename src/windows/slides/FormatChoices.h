#pragma once

#include "ui_LineChoices.h"
#include "ui_PageChoices.h"

// The controls that say what slides look like, the same in the pre-roll and in the editor.

class LineChoices : public QWidget, public Ui::LineChoices
{
    Q_OBJECT

public:
    explicit LineChoices(QWidget *parent) : QWidget(parent) { setupUi(this); }
};

class PageChoices : public QWidget, public Ui::PageChoices
{
    Q_OBJECT

public:
    explicit PageChoices(QWidget *parent) : QWidget(parent) { setupUi(this); }
};
