#pragma once

#include <QString>

class QComboBox;

// Boxes in which a member is chosen. Their items follow the member list, and whoever is chosen stays chosen
// while it is a member.

/// The text of the first item, which chooses nobody.
inline constexpr char16_t nobodyChosen[] = u"指定なし";

/// This PC, as a choice; others go by their address.
inline constexpr char16_t thisPc[] = u"this";

/// Offers the members, and this PC too if wanted.
void offerMembers(QComboBox &box, bool withThisPc);
/// The address of the chosen member, thisPc, or nothing.
QString chosenMember(const QComboBox &box);
