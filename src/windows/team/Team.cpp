#include "team/Team.h"

Team::Team()
{
    titles.begin();
    ownAddress.DetectOwnAddress();
}

void Team::finish()
{
    CancelCurrentPartner();
    SendLeave();
    transport.closeAll();
}
