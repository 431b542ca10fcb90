/*
 * Starts the parts of the team and ends their work. The transport starts ahead of parts such as
 * leaving, which register their handlers with it, and closes last.
 */
#include "team/Team.h"

void Team::start()
{
    titles.begin();
    transport.start();
    ownAddress.start();
    channelSwitch.start();
    cipherOption.start();
    partnerPageOptions.start();
    memberList.start();
    memberAdmission.start();
    partner.start();
    membership.start();
    leaving.start();
    monitorLines.start();
    finishedTextOption.start();
    displayLines.start();
    editCommands.start();
    heldCaptions.start();
    corrections.start();
}

void Team::finish()
{
    CancelCurrentPartner();
    SendLeave();
    transport.closeAll();
}
