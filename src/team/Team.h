#pragma once

#include "team/MemberAdmission.h"
#include "team/MemberList.h"
#include "team/MemberSearch.h"
#include "team/Membership.h"
#include "team/Palettes.h"
#include "team/PartnerLink.h"
#include "team/Transport.h"
#include "team/WindowTitles.h"

/// This PC's part in the team: everything that goes to the other PCs or comes from them. The rest of the
/// program calls the functions; the parts behind them also listen to the options and to the network.
class Team
{
public:
    Team() = default;
    Q_DISABLE_COPY_MOVE(Team)

    /// Connects the parts with the windows, once all of them exist.
    void start();

    // Members

    int MemberSlotOfIp(const QString &address) const { return memberList.MemberSlotOfIp(address); }
    void ClearMemberSlots() { memberList.ClearMemberSlots(); }
    void StartMemberSearch() { memberSearch.StartMemberSearch(); }
    void RestartMemberSearch() { membership.RestartMemberSearch(); }
    void SendLeave() {}
    void SendToPartnerPalettes(const QString &line) { sendToPalettes(transport, line); }

    // The partner

    void CancelCurrentPartner() { partner.CancelCurrentPartner(); }

    Transport transport;
    WindowTitles titles;

    MemberList memberList;
    MemberAdmission memberAdmission{*this};
    MemberSearch memberSearch{*this};
    PartnerLink partner{*this};
    Membership membership{*this};
};
