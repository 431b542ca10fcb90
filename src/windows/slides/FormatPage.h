#pragma once

#include "slides/DefaultBoxes.h"
#include "slides/FormatPanel.h"
#include "slides/PresetButtons.h"
#include "slides/SlideRoll.h"

class EditorDisplay;

/// "表示書式指定": what the slides of a script look like. A sample shows it on the display.
class FormatPage : public QObject
{
    Q_OBJECT

public:
    explicit FormatPage(EditorDisplay &display);

    ScriptFormats formats() const;
    void showSample();

private:
    void followSymbols();
    void followFinishedSlides();

    void setFormats(const ScriptFormats &formats);
    void change(const PresetButtons::Change &change);
    void reset();

    SlidePage sample() const;
    int lineOfKind() const;
    void takeFromPanel();

    void load();
    void save();

    EditorDisplay &display;
    DefaultBoxes boxes;
    FormatPanel panel;
    PresetButtons presets;
    bool joinsBelow = false;
    /// Slides that were made before, to take their formats.
    SlideRoll finished;
};
