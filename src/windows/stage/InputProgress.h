#pragma once

#include "display/ParallelLines.h"

#include <QDeadlineTimer>
#include <QObject>
#include <QTimer>

class Stage;

/// "入力過程表示": what every operator of the group is typing stands on the display, in the operator's own
/// line, until the caption takes its place.
class InputProgress : public QObject
{
    Q_OBJECT

public:
    explicit InputProgress(Stage &stage);

    /// The whole text that somebody has typed up to now. Writers are those of Caption.
    void show(int writer, const QString &typed);

    /// By writer. Run while a member's half line stands there.
    std::array<QTimer, ParallelLines::writers> silences;

private:
    void followMember(int slot, const QString &typed);

    Stage &stage;
    std::array<QTimer, ParallelLines::writers> captionsOverdue; ///< by writer
    /// Run for a while after a caption that came before the news that its line is finished.
    std::array<QDeadlineTimer, ParallelLines::writers> captionsAhead;
};
