#pragma once

#include "prerolls/FlowPace.h"

#include <QElapsedTimer>
#include <QObject>
#include <QTimer>

#include <optional>

/// Roll 1 types itself: character by character at a speaker's pace. What went out piles up in the line above.
class RollFlow : public QObject
{
    Q_OBJECT

public:
    RollFlow();

private:
    /// What the flow changes while it runs.
    struct Options
    {
        QString advance;
        bool onlyBeforeCaret;
        bool captionsRunOn;
    };

    void start();
    void stop();
    void changeRate();
    void waitForStep();
    void step();
    void end();

    QElapsedTimer clock;
    QTimer timer;
    std::optional<FlowPace> pace;
    std::optional<Options> before;
};
