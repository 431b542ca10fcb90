#pragma once

#include <QtGlobal>

/// While one stands, options change by the dozen: none explains itself or asks anything, and the display is
/// drawn once, when it goes.
class QuietOptions
{
public:
    QuietOptions();
    ~QuietOptions();
    Q_DISABLE_COPY_MOVE(QuietOptions)

private:
    const bool explained;
};
