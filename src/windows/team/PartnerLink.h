#pragma once

#include "network/PartnerProtocol.h"

#include <QDeadlineTimer>
#include <QObject>

struct ReceivedText;
struct Recipient;
class Team;

/// The partner protocol at work: its buttons on the member page and on the member monitor, its messages,
/// and the partner's name in the titles.
class PartnerLink : public QObject
{
    Q_OBJECT

public:
    explicit PartnerLink(Team &team);

    /// The member slot of the partner, 0 without one.
    int PartnerSlot() const { return protocol.PartnerSlot(); }
    bool PartnerDesignated() const { return protocol.PartnerDesignated(); }
    /// Where texts for the partner go. Keeps the last partner's address when the pairing ends.
    const QString &PartnerAddress() const { return protocol.PartnerAddress(); }
    /// The same with the way there.
    Recipient recipient() const;

    /// Asks the member to become the partner.
    void RequestPartner(int slot);
    /// The member with the address is to be the partner, because someone else wants it. A pairing that exists
    /// is confirmed. False when it can't be.
    bool makePartner(const QString &address);
    /// Ends the pairing with the member.
    void CancelPartner(int slot);
    /// Ends the pairing, whoever the partner is, because something else begins.
    void CancelCurrentPartner();
    /// This PC takes a new place in the team: no partner, no name in the titles, and open to requests.
    void standAlone();

    /// Whoever searches or leaves has no partner. After a crash, or when its address was lost, it could not
    /// say so.
    void hearAlone(const QString &address);

    /// Typed text has come from there. True when the line of the partner is no place for it: it is a
    /// stranger's, or that of a member that is wrong in taking this PC for its partner, which is told so.
    bool turnsAway(const QString &sender);

signals:
    /// A pair has begun or ended.
    void partnerChanged();

private:
    void HandlePartnerMessage(const ReceivedText &received);
    void carryOut(const PartnerStep &step);
    void send(const PartnerMail &mail);
    void showButtons();

    Team &team;
    PartnerProtocol protocol;
    QDeadlineTimer nextReminder;
};
