#pragma once

#include "platform/Timer.h"

/// Notices when this PC is cut off from the others: then its display lacks captions that theirs show.
class MissedCaptions : public QObject
{
    Q_OBJECT

public:
    MissedCaptions();

private:
    static void checkNetwork();

    Timer watch;
};
