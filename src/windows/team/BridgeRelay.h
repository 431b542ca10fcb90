#pragma once

#include "team/Transport.h"

class Team;

/// Captions, contact messages and the words that take captions back are passed on where they are handled.
/// Corrections of what stands on the displays are too: a PC that bridges sends them on as they came.
class BridgeRelay
{
public:
    explicit BridgeRelay(Team &team);

private:
    void passOn(Service service, const ReceivedText &received);

    Team &team;
};
