#pragma once

#include "slides/DefaultBoxes.h"

#include <QObject>

class FormatPanel;

/// "規定値": the operator makes the look of a page or a line the one of new ones, or gives it to the page in
/// hand.
class DefaultsPage : public QObject
{
    Q_OBJECT

public:
    explicit DefaultsPage(FormatPanel &panel);

    SlideDefaults defaults() const { return boxes.defaults(); }
    /// Takes them from the lines of a file. What they say wrong is told; false when it ended the reading.
    bool read(const QStringList &lines);
    /// The page in hand and its line take the looks of new ones, too.
    void apply(const SlideDefaults &defaults);

private:
    void followTakeButtons();
    void followApplyButtons();
    void followPresets();
    void takePage();
    void applyToPage();
    void applyToLine(const QString &format);
    void load();
    void save();

    FormatPanel &panel;
    DefaultBoxes boxes;
};
