#pragma once

#include "controls/TimedFlow.h"

/// "自動流し": each page of the slide pre-roll is shown and sent when its time has come.
class SlideFlow : public QObject
{
    Q_OBJECT

public:
    SlideFlow();

    void stop() { flow.stop(); }

private:
    /// The one that is marked in the contents.
    static void showNextPage();
    void awaitPage();
    void correctTime();

    TimedFlow flow;
};
