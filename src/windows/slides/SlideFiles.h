#pragma once

#include "slides/SlideRoll.h"

class QLabel;
class QWidget;

// Slide pre-rolls in the files that the operator chooses. The label shows the name.

/// Nothing when they cancel, or when it can't be read.
std::optional<SlideRoll> openSlides(QWidget *window, QLabel *name = nullptr);
bool saveSlides(const SlideRoll &roll, QWidget *window, QLabel *name);
