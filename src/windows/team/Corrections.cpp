#include "team/Corrections.h"

#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "network/IpAddress.h"
#include "prerolls/Karaoke.h"
#include "prerolls/RollOptions.h"
#include "records/InputRecord.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Times.h"

namespace {

/// No display has more; a sender that never ends its lines can't fill the memory.
constexpr int maxLines = 1000;

/// The lines of a correction follow on one another; after a pause (ms) another one begins.
constexpr int longestPause = 2000;

} // namespace

Corrections::Corrections(Team &team) : team(team)
{
    team.transport.handleBothSides(Service::DisplayCorrection,
                                   [this](const ReceivedText &received) { receive(received); });
    QObject::connect(orvo2e->stage.get(), &Stage::linesCorrected, orvo2e, [this](const QStringList &lines) {
        for (const QString &line : lines)
            SendCorrectionLines(line.isEmpty() ? correctionEmptyLine.toString() : line);
        SendCorrectionLines(correctionEnd.toString());
    });
}

void Corrections::SendCorrectionLines(const QString &text)
{
    if (text != correctionEnd)
        recordOwn(QStringLiteral("（送修正）") + text);
    sendToMembers(team.transport, Service::DisplayCorrection, text, QStringLiteral("4"));
}

void Corrections::receive(const ReceivedText &received)
{
    const QString text = received.text();
    if (lines.isEmpty() || sinceLine.hasExpired(longestPause)) {
        lines.clear(); // the end of the one before got lost
        begin = orvo2e->stage->text().end();
    }
    sinceLine.start();
    if (text != correctionEnd) {
        const bool isPage = sendsBlocks();
        recordFrom(received.sender,
                   (isPage ? QStringLiteral("（ﾛｰﾙ1ｽﾗｲﾄﾞ風）") : QStringLiteral("（送修正）")) + text);
        Fkaraoke->record(
            recordLine(received.sender, QStringLiteral("（送修正）カラオケ前ロールでは修正不可！") + text));
    }
    if (text == pageStart)
        lines.clear();
    else if (text == correctionEnd || text == pageEnd)
        orvo2e->stage->ShowCorrectedLines(std::exchange(lines, {}), begin);
    else if (lines.size() < maxLines)
        lines.append(text == correctionEmptyLine ? QString() : text);
}
