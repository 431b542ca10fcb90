#pragma once

#include <QObject>

class InputBox;
class Palette;

/// What the keys do in the boxes of the palette. Most are those of the other input boxes.
class PaletteKeys : public QObject
{
    Q_OBJECT

public:
    explicit PaletteKeys(Palette &palette);

private:
    void press(int box, int key, Qt::KeyboardModifiers modifiers);

    Palette &palette;
};
