#pragma once

#include <QFont>

/// Lets the fonts that files and controls name be drawn by what this system has. Call it once,
/// before the first window.
void installFontSubstitutes();

/// A font by the name and point size that options and files hold; a point is 96 / 72 pixels here.
QFont fontOf(const QString &family, int points);
int pixelsOfPoints(int points);
int pointsOf(const QFont &font);
