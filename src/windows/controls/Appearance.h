#pragma once

#include <QPalette>

class QWidget;

/// Gives the program the same font, colours and widget style on every desktop: the forms are laid out
/// for them. Call it before the first window.
void applyAppearance();

/// Gives the widget one more colour; the others stay.
void setColour(QWidget *widget, QPalette::ColorRole role, const QColor &colour);

/// Shows the text of the widget in a colour. Light ones stand on a dark ground, where they can be read.
void showInColour(QWidget *widget, const QColor &colour);
