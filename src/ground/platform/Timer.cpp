/*
 * Passes on the ticks of a precise QTimer; a negative interval stops it as 0 does, and stopping
 * twice is harmless.
 */
#include "platform/Timer.h"

Timer::Timer(QObject *parent, int interval) : QObject(parent)
{
    ticker.setTimerType(Qt::PreciseTimer);
    connect(&ticker, &QTimer::timeout, this, &Timer::timeout);
    setInterval(interval);
}

void Timer::setInterval(int milliseconds)
{
    if (milliseconds == interval())
        return;
    if (milliseconds > 0)
        ticker.start(milliseconds);
    else
        ticker.stop();
}
