/*
 * Compares a sender's address with the known PCs and logs a refused address once. admitsToDisplay
 * lets more members through and otherwise falls back on admits, so both share one set of refused
 * senders.
 */
#include "team/Trust.h"

#include "internet/Ip_list.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

namespace {
/// Senders can be forged without end.
constexpr int mostNotices = 100;
} // namespace

bool Trust::admits(const QString &sender, const QString &what)
{
    if (members().enabledSlotOf(sender) != 0 ||
        (team.partner.PartnerDesignated() && team.partner.PartnerAddress() == sender) ||
        Fip_list->isListedPeer(sender) || isOwnAddress(QHostAddress(sender)))
        return true;
    // The set stops repeats and bounds the log: after 100 different addresses, further refusals
    // still return false but leave no notice.
    if (refusedSenders.size() < mostNotices && !refusedSenders.contains(sender)) {
        refusedSenders.insert(sender);
        AddMessageLog(QStringLiteral("【警告】パートナーでもメンバーでもない%1からの%2を受け付けなかった。")
                          .arg(sender, what));
    }
    return false;
}

bool Trust::admitsToDisplay(const QString &sender, const QString &what)
{
    return members().slotOf(sender) != 0 || admits(sender, what);
}
