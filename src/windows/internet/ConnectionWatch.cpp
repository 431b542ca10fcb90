/*
 * Checks at intervals whether the members still answer and whether this PC still has its address.
 * Each tick first mends the connection, then colours the names by the answers to the last punch,
 * and then sends the next one.
 */
#include "internet/ConnectionWatch.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

const QColor skyBlue(0xa6, 0xca, 0xf0);

/// The names in the member monitor tell who has answered since the last round.
void showAnswers()
{
    const MemberTable table = members();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (table[slot].enabled)
            Fmoni8_qa->colourName(slot,
                                  orvo2e->team->punches.PunchAnsweredFlags.at(slot) ? skyBlue : Qt::red);
    }
}

/// "ﾊﾟﾝﾁ記録"
void recordAnswers()
{
    const MemberTable table = members();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (table[slot].enabled)
            addTroubleLine(QStringLiteral("【パンチ記録】%1：%2")
                               .arg(table[slot].name, orvo2e->team->punches.status.row(slot)));
    }
}

/// "③現場機に表示・8人送信しない", "④表示機に8人送信しない"
void spareSlowPcs()
{
    const TFip_list &window = *Fip_list;
    const MemberTable table = members();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const QString &name = table[slot].name;
        const bool atVenue = window.CheckBox79->isChecked() && name == window.Edit75->text();
        const QString &part = window.Edit76->text();
        // Every name contains an empty string, so without the check an empty field would mark all
        // members as displays.
        const bool isDisplay = window.CheckBox80->isChecked() && !part.isEmpty() && name.contains(part);
        // The venue PC is spared captions and typing, a display only the typing. Both flags are
        // written for every slot, so an unticked box takes effect with the next remote punch.
        orvo2e->team->displayLines.SkipDisplaySend.at(slot) = atVenue;
        orvo2e->team->monitorLines.SkipMonitorSend.at(slot) = atVenue || isDisplay;
    }
}

} // namespace

ConnectionWatch::ConnectionWatch()
{
    connect(Fip_list->CheckBox41, &QCheckBox::toggled, this, &ConnectionWatch::switchPunches);
    connect(&Fip_list->nextWatch, &Timer::timeout, this, [this] {
        if (Fip_list->CheckBox67->isChecked() && usesRemoteConnection())
            mendConnection();
        if (Fip_list->CheckBox41->isChecked()) {
            // This must come before punch(), which clears the flags it reads.
            showAnswers();
            punch();
        }
    });
}

void ConnectionWatch::switchPunches(bool on)
{
    // The first punch goes out at once, but the names take their colours only at the next tick.
    if (on)
        punch();
    else
        Fmoni8_qa->plainNames();
}

void ConnectionWatch::punch()
{
    if (recordsPunches())
        recordAnswers();
    // The flags are cleared before sending, so that each answer belongs to the new round.
    orvo2e->team->punches.PunchAnsweredFlags = {};
    if (usesRemoteConnection())
        spareSlowPcs();
    orvo2e->team->punches.PunchAllMembers();
}

void ConnectionWatch::mendConnection()
{
    Team &team = *orvo2e->team;
    // A lambda, because the address is looked up again after the detection.
    const auto hasAddress = [] { return isOwnAddress(hostAddress(ownIpAddress())); };
    if (hasAddress()) {
        // The address is there but nobody receives, so the members are searched for.
        if (recipients().empty())
            team.memberSearch.SearchRemoteMembers();
        return;
    }
    addTroubleLine(QStringLiteral("【ﾄﾗﾌﾞﾙ対応】自分のＩＰアドレスが無くなったので、読み込み直す。"));
    team.ownAddress.DetectOwnAddress();
    // Still without an address there is nothing to connect; the next tick tries again.
    if (!hasAddress())
        return;
    team.ownAddress.TryConnections();
    addTroubleLine(QStringLiteral("【ﾄﾗﾌﾞﾙ復帰】") + ownIpAddress());
}
