#pragma once

#include "operators/TurnClock.h"
#include "platform/Timer.h"

/// The contact window calls the operators when it is time to take turns: the team with "定時連絡", only
/// the own operator with "自分だけに知らせる".
class TurnCalls : public QObject
{
    Q_OBJECT

public:
    TurnCalls();

    /// Calls whoever is due, and shows the time that is left.
    void callDue(TurnClock::Time now = TurnClock::Clock::now());

private:
    void switchHandover(bool on);
    void switchReminder(bool on);
    void setPaused(bool on);
    void tickWhenNeeded();

    TurnClock handover;
    TurnClock reminder;
    bool isPaused = false;
    Timer second;
};
