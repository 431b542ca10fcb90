#pragma once

#include "team/ChannelSwitch.h"
#include "team/ContactMessages.h"
#include "team/Corrections.h"
#include "team/DisplayLines.h"
#include "team/EditCommands.h"
#include "team/GroupMail.h"
#include "team/HeldCaptions.h"
#include "team/Leaving.h"
#include "team/MemberAdmission.h"
#include "team/MemberList.h"
#include "team/MemberSearch.h"
#include "team/Membership.h"
#include "team/MonitorLines.h"
#include "team/OwnAddress.h"
#include "team/PartnerLink.h"
#include "team/Punches.h"
#include "team/Transport.h"
#include "team/Trust.h"
#include "team/WindowTitles.h"

#include <memory>

/// This PC's part in the team: everything that goes to the other PCs or comes from them. The rest of the
/// program calls the functions; the parts behind them also listen to the options and to the network.
class Team
{
public:
    Team();
    ~Team();
    Q_DISABLE_COPY_MOVE(Team)

    /// Says goodbye, sends what still waits and closes all services: for the end of the program.
    void finish();

    // Captions

    void SendDisplayLine(const QString &text) { displayLines.SendDisplayLine(text); }
    void SendCorrectionLines(const QString &text) { corrections.SendCorrectionLines(text); }

    // Members

    void StartMemberSearch() { memberSearch.StartMemberSearch(); }
    void RestartMemberSearch() { membership.RestartMemberSearch(); }
    void ChangeChannel() { channelSwitch.ChangeChannel(); }
    void SendToPartnerPalettes(const QString &line)
    {
        sendToMembers(transport, Service::Palette, line, QStringLiteral("34"));
    }

    // The partner

    /// Typed text or a line of a settings batch; only while partner.PartnerDesignated().
    void SendToPartner(const QString &text) { monitorLines.SendToPartner(text); }

    Transport transport;
    WindowTitles titles;

    OwnAddress ownAddress{*this};
    ChannelSwitch channelSwitch{*this};

    Punches punches{*this};

    MemberList memberList;
    MemberAdmission memberAdmission{*this};
    MemberSearch memberSearch{*this};
    PartnerLink partner{*this};
    Trust trust{*this};
    Membership membership{*this};
    Leaving leaving{*this};

    ContactMessages contacts{*this};
    MonitorLines monitorLines{*this};
    DisplayLines displayLines{*this};
    EditCommands editCommands{*this};
    HeldCaptions heldCaptions;
    Corrections corrections{*this};

private:
    /// The parts that only listen, and that nobody calls.
    struct Listeners;
    const std::unique_ptr<Listeners> listeners;
};
