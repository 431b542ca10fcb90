#pragma once

#include "network/DropPrevention.h"
#include "team/Transport.h"

#include <QTimer>

class Team;

/// Messages between the contact windows of the group. A PC that bridges passes them on.
class ContactMessages : public QObject
{
    Q_OBJECT

public:
    explicit ContactMessages(Team &team);

    /// To all members, or only to those on one way. False when the message is too long to arrive anywhere,
    /// which the operator is told.
    bool SendContactMessage(const QString &text, std::optional<Route> onlyBy = {});
    /// To the contact windows of all groups, the own one included. False when it did not leave.
    bool BroadcastContactMessage(const QString &text);

signals:
    /// With its group mark.
    void received(const QString &sender, const QString &text);

private:
    void receive(const ReceivedText &received);
    void showDue();
    void take(const QString &sender, const QString &text);
    void reportGap(const QString &sender) const;

    Team &team;
    DropPrevention dropPrevention;
    /// Each side counts what it gets.
    std::map<Route, int> lastDigits;
    QTimer messageWaited;
};
