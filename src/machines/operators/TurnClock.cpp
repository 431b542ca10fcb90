/*
 * Keeps the moment at which the next turn is due and answers questions about it; the caller has to
 * ask regularly.
 */
#include "operators/TurnClock.h"

#include <algorithm>

void TurnClock::start(std::chrono::minutes turn, Time now)
{
    length = turn;
    due = now + turn;
    warned = false;
}

void TurnClock::pause(Time now)
{
    // Only the rest is noted here; due changes in resume().
    leftInPause = due - now;
}

void TurnClock::resume(Time now)
{
    due = now + leftInPause;
}

// With turns of 5 minutes, asked 12 minutes late: 12 / 5 + 1 = 3 turns are added, so the next is
// due in 3 minutes.
bool TurnClock::takeTurn(Time now)
{
    // This also keeps a length of 0 out of the division below.
    if (length.count() <= 0 || now < due)
        return false;
    // A PC that slept calls once, not once for every turn that it missed.
    due += ((now - due) / length + 1) * length;
    warned = false;
    return true;
}

bool TurnClock::takeWarning(Time now)
{
    if (length.count() <= 0 || warned || now < due - warningTime)
        return false;
    warned = true;
    return true;
}

std::chrono::seconds TurnClock::left(Time now) const
{
    return std::chrono::duration_cast<std::chrono::seconds>(std::max(due - now, Clock::duration::zero()));
}
