#pragma once

#include "platform/Timer.h"

#include <optional>

/// Knows where this display may lack captions that the others show. "送" would take those off all displays.
class MissedCaptions : public QObject
{
    Q_OBJECT

public:
    MissedCaptions();

    /// What the others send just now doesn't arrive here.
    void note();
    /// Their place is among the rows that "送" sends.
    bool belongOnDisplay() const;

private:
    void checkNetwork();

    Timer watch;
    std::optional<int> rowsAtGap;
};
