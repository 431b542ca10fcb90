#pragma once

#include "network/MemberTable.h"
#include "team/Transport.h"

#include <optional>
#include <vector>

class QCheckBox;
class QLineEdit;
class QPushButton;

/// The controls of one row of "班のメンバー一覧".
struct MemberSlot
{
    QCheckBox *enabled;
    QLineEdit *address;
    QLineEdit *name;
    QPushButton *request;
    QPushButton *partner;
    QCheckBox *bridged;
};

/// The row of a slot, 1 to 8.
MemberSlot memberSlot(int slot);

/// The members as the boxes hold them now.
MemberTable members();

/// A ticked member, and how it is reached.
struct Recipient
{
    int slot;
    QString address;
    Route route;
};

/// The address by which members that are reached on this way know this PC. Whoever works at home has the
/// address of the router, not the one behind it.
QString ownAddressFor(Route route);

/// Whom a text for the members goes to, in the order of their slots: all, or only those on one way.
std::vector<Recipient> recipients(std::optional<Route> onlyBy = {});
/// The same without the members whose slots are marked.
std::vector<Recipient> recipientsWithout(const SlotMarks &marked, Route onlyBy);
/// Those behind the bridge, also when this PC has just stopped bridging.
std::vector<Recipient> bridgedMembers();
