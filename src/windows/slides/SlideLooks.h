#pragma once

#include "ui_LineLook.h"
#include "ui_PageLook.h"

// The controls that say what slides look like, the same in the pre-roll and in the editor.

class LineLook : public QWidget, public Ui::LineLook
{
    Q_OBJECT

public:
    explicit LineLook(QWidget *parent) : QWidget(parent) { setupUi(this); }
};

class PageLook : public QWidget, public Ui::PageLook
{
    Q_OBJECT

public:
    explicit PageLook(QWidget *parent) : QWidget(parent) { setupUi(this); }
};
