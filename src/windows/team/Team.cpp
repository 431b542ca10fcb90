#include "team/Team.h"

#include "main/Unit1.h"
#include "team/BridgeRelay.h"
#include "team/CipherRules.h"
#include "team/FinishedTextRules.h"
#include "team/MissedCaptions.h"
#include "team/PartnerPageRules.h"
#include "team/PunchRules.h"

struct Team::Listeners
{
    Team &team;
    CipherRules cipherRules{team};
    PartnerPageRules partnerPageRules{team};
    PunchRules punchRules{team};
    FinishedTextRules finishedTextRules{team};
    BridgeRelay bridgeRelay{team};
    MissedCaptions missedCaptions{};
};

Team::Team() : listeners(new Listeners{*this})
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

Team::~Team() = default;

void Team::finish()
{
    partner.CancelCurrentPartner();
    leaving.SendLeave();
    transport.closeAll();
}
