#pragma once

#include <QObject>

class QCheckBox;
class Stage;

/// The options that say how captions stand on the display depend on one another: one that is ticked may
/// need another or rule it out. Once the program has started, the operator is told what was changed.
class OptionRules : public QObject
{
    Q_OBJECT

public:
    explicit OptionRules(Stage &stage);

private:
    void setRunsOn(bool on);
    void setMarks(bool on);
    void setStill(bool on);
    void setFixedColumns(bool on);
    void setUnwrapped(bool on);
    void setKinsoku(bool on);

    Stage &stage;
};
