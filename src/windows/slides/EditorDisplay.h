#pragma once

#include "slides/SlideSequence.h"

#include <QObject>

/// The display as the slide editor uses it: it shows what becomes of the script. Beside the script stands a
/// small picture of it.
class EditorDisplay : public QObject
{
    Q_OBJECT

public:
    EditorDisplay();

    void show(const SlidePage &page);
    /// The page has changed since it was shown.
    void showAgain(const SlidePage &page);
    /// The main window shows nothing but slides.
    void enter();

private:
    SlidePage page;
    SlideSequence sequence;
};
