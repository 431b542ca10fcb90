#include "team/Team.h"

void Team::start()
{
    titles.begin();
    transport.start();
    memberList.start();
    memberAdmission.start();
    partner.start();
    membership.start();
}
