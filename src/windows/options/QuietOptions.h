#pragma once

#include <QtGlobal>

/// Whether options may explain themselves, ask, and change others: not before the start is over, nor while
/// settings are loaded.
bool optionsSpeak();

/// While one stands, options change by the dozen: none of them speaks, and the display is drawn once, when it
/// goes.
class QuietOptions
{
public:
    QuietOptions();
    ~QuietOptions();
    Q_DISABLE_COPY_MOVE(QuietOptions)

private:
    const bool wereQuiet;
};
