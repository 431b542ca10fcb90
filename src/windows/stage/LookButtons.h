#pragma once

#include <QObject>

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
    void chooseInputFont();
    void chooseInputColour();
    void chooseInputBackground();
    void followPalette();

    Stage &stage;
};
