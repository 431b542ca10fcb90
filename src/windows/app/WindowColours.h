#pragma once

class QColor;

/// The colour scheme of the whole program: the background of all windows, and the colour of their
/// explanations. What warns keeps its red.
void followColourButtons();

void ApplyFormColour(const QColor &colour);
void ApplyExplanationColour(const QColor &colour);
