#pragma once

#include "ui_Tabletennis1.h"

#include <memory>

class FrameBoxes;
class FrameMouse;
class FrameRoll;
class FrameRouting;

/// The pre-roll of fixed-layout slides: tables of results, prepared or filled by the captions.
class TFtabletennis1 : public QWidget, public Ui::Tabletennis1
{
    Q_OBJECT

public:
    TFtabletennis1();
    ~TFtabletennis1() override;
    void begin();

    std::unique_ptr<FrameBoxes> frames;
    std::unique_ptr<FrameRoll> pages;
    std::unique_ptr<FrameRouting> routing;

private:
    void followDisplayButtons();
    void ShowFixedPage();
    void sendPage();

    std::unique_ptr<FrameMouse> mouse;
};

extern TFtabletennis1 *Ftabletennis1;
