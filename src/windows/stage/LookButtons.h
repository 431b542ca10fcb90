#pragma once

#include "controls/TextLook.h"

class Stage;

/// The buttons that choose fonts and colours: those of the captions, of the outline, of the colour codes,
/// and of the boxes in which captions are typed and watched.
class LookButtons : public QObject
{
    Q_OBJECT

public:
    explicit LookButtons(Stage &stage);

private:
    void chooseCaptionFont();
    void chooseCaptionColour();
    void chooseCaptionBackground();
    void followInputBoxes();
    void makeRoomForInputFont();
    void followPalette();

    Stage &stage;
    TextLook inputBoxes;
};
