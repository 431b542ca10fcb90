#pragma once

#include "network/MemberTable.h"
#include "network/PartnerMessage.h"

#include <QStringList>

#include <array>
#include <optional>
#include <vector>

/// A message that this PC has to send to a member.
struct PartnerMail
{
    enum class Kind {
        Request,
        Answer,
        /// The operator ends the pairing with the partner button.
        Cancel,
        /// The program ends the pairing, because something else begins.
        Farewell,
        /// "We are partners", said once more.
        Confirm,
    };

    int slot = 0;
    Kind kind = Kind::Request;
};

/// The words of the mail.
PartnerMessage messageOf(PartnerMail::Kind kind, const QString &ownAddress, const QString &addressee,
                         const QString &ownName);

/// What an event asks of the PC, besides showing the new state.
struct PartnerStep
{
    std::vector<PartnerMail> mails;
    /// The name in the windows' captions from now on, empty for none; not set when they stay as they are.
    std::optional<QString> captionName;
    QStringList notices;
};

/// Who is whose partner, as this PC sees it. There is no arbiter: the newest request wins, and the two
/// ends agree only through their messages. A message that no rule matches changes nothing.
class PartnerProtocol
{
public:
    /// The member slot of the partner, 0 without one.
    int PartnerSlot() const { return slot; }
    /// Whether texts for the partner go out.
    bool PartnerDesignated() const { return slot != 0; }
    /// The partner's address, and after a pairing that of the last partner.
    const QString &PartnerAddress() const { return address; }
    /// Whether the slot shows its partner button instead of its request button.
    bool showsPaired(int ofSlot) const { return paired.at(ofSlot - 1); }
    /// Whether the member has reason to take this PC for its partner: it is that, or its answer is on the
    /// way.
    bool expects(int ofSlot) const { return ofSlot == (slot != 0 ? slot : askedSlot); }

    PartnerStep request(const MemberTable &members, int fromSlot);
    PartnerStep cancel(const MemberTable &members, int ofSlot);
    PartnerStep cancelCurrent(const MemberTable &members);
    PartnerStep receive(const MemberTable &members, const PartnerMessage &message);

private:
    void leaveCurrent(const MemberTable &members, PartnerStep &step);
    void pairWith(const MemberTable &members, int newSlot, PartnerStep &step);
    void repair(PartnerStep &step);

    int slot = 0;
    int askedSlot = 0;
    QString address;
    std::array<bool, MemberTable::size> paired{};
};
