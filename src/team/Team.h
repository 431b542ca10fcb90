#pragma once

#include "team/Transport.h"
#include "team/WindowTitles.h"

/// This PC's part in the team: everything that goes to the other PCs or comes from them, beginning with
/// what the rest of the program asks for.
class Team
{
public:
    Team();
    ~Team();
    Q_DISABLE_COPY_MOVE(Team)

    /// Connects the parts with the windows, once all of them exist.
    void start();

    Transport transport;
    WindowTitles titles;
};
