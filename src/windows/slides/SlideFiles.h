#pragma once

#include "slides/SlideRoll.h"

class QWidget;

// Slide pre-rolls in files.

struct SlideFile
{
    QString name; ///< without its folder
    SlideRoll roll;
};

/// The one that the operator chooses. Nothing when they cancel, or when it can't be read.
std::optional<SlideFile> openSlides(QWidget *parent);
/// Returns the name that the operator gave it; empty when it wasn't saved.
QString saveSlides(QWidget *parent, const SlideRoll &roll);
