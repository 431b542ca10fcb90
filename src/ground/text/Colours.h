#pragma once

#include <QColor>

// Colours travel in settings lines and stand in the palette's labels as decimal numbers with red in
// the lowest byte: 255 is red, 16711680 is blue. A negative number is a colour of the desktop: -16777211 is
// the background of its text boxes.

QColor colourFromNumber(int number);
int numberFromColour(const QColor &colour);

inline constexpr int windowColourNumber = -16777211;
inline constexpr int windowTextNumber = -16777208;
inline constexpr int buttonFaceNumber = -16777201;

/// How well one can be told from the other: from 1 for the same brightness to 21 for black and white.
double contrast(const QColor &one, const QColor &other);
