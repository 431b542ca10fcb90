#pragma once

#include <QColor>

// Colours travel in settings lines and stand in the palette's labels as decimal numbers with red in
// the lowest byte: 255 is red, 16711680 is blue.

inline QColor colourFromNumber(int number)
{
    return QColor(number & 0xFF, (number >> 8) & 0xFF, (number >> 16) & 0xFF);
}

inline int numberFromColour(const QColor &colour)
{
    return colour.red() | colour.green() << 8 | colour.blue() << 16;
}
