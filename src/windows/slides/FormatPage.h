#pragma once

#include "slides/DefaultBoxes.h"
#include "slides/FormatPanel.h"
#include "slides/ScriptSlides.h"
#include "slides/SlideRoll.h"

class EditorDisplay;
class QRadioButton;

/// "表示書式指定": what the slides of a script look like. A sample shows it on the display.
class FormatPage : public QObject
{
    Q_OBJECT

public:
    explicit FormatPage(EditorDisplay &display);

    ScriptFormats formats() const;
    void showSample();

private:
    /// A look that the operator chooses with a click. Its place in the group is its number in files.
    struct Look
    {
        QRadioButton *button;
        QString comment;
        std::function<void(ScriptFormats &)> apply;
    };
    struct LookGroup
    {
        int number;
        QString comment;
        std::vector<Look> looks;
    };

    void followLooks();
    void followPlaces();
    void followSymbols();
    void followFinishedSlides();

    void setFormats(const ScriptFormats &formats);
    void change(const std::function<void(ScriptFormats &)> &change);
    void reset();
    static void uncheck(const LookGroup &group);
    QSize screenSize() const;

    SlidePage sample() const;
    int lineOfKind() const;
    void takeFromPanel();

    void load();
    void save();
    void read(const OtherLine &line, ScriptFormats &formats) const;

    EditorDisplay &display;
    DefaultBoxes boxes;
    FormatPanel panel;
    std::vector<LookGroup> groups;
    bool joinsBelow = false;
    /// Slides that were made before, to take their formats.
    SlideRoll finished;
};
