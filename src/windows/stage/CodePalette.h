#pragma once

#include <QColor>

#include <array>

class Canvas;
class QLabel;

// What the display codes of captions stand for is kept in controls of the main window.

/// The colours of the codes `1 to `8. Each label holds its colour's number and shows it.
std::array<QLabel *, 8> codeColours();
QColor colourOf(const QLabel *codeColour);
void setColourOf(QLabel *codeColour, const QColor &colour);

/// The pictures of the codes `a to `h.
std::array<Canvas *, 8> codePictures();
/// The names of their files, without a folder.
std::array<QLabel *, 8> codePictureNames();
