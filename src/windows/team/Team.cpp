#include "team/Team.h"

#include "main/Unit1.h"

Team::Team()
{
    titles.begin();
    QObject::connect(&memberList, &MemberList::changed, orvo2e, [this] {
        QSet<QString> addresses;
        for (const Recipient &member : recipients())
            addresses.insert(member.address);
        transport.setMembers(addresses);
    });
    ownAddress.DetectOwnAddress();
}

void Team::finish()
{
    CancelCurrentPartner();
    leaving.SendLeave();
    transport.closeAll();
}
