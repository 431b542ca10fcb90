/*
 * Takes the words undo, del and cls to the other displays and carries out those that come in. A
 * word travels by Service::Undo, or as a display line on a way where only captions are sure to get
 * through. Both kinds meet in ApplyRemoteEditCommand(), which records the word, passes it on when
 * this PC bridges, and then either applies it through carryOut() or lets it wait in heldCaptions.
 */
#include "team/EditCommands.h"

#include "main/Unit1.h"
#include "records/InputRecord.h"
#include "stage/Stage.h"
#include "team/GroupMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

/// How the record page calls a word.
QString nameOf(EditWord word)
{
    switch (word) {
    case EditWord::Undo:
        return QStringLiteral("（Ｕｎｄｏ）");
    case EditWord::Del:
        return QStringLiteral("（ＤＥＬ）");
    case EditWord::Cls:
        return QStringLiteral("（ｃｌｓ）");
    }
    Q_UNREACHABLE();
}

/// Over a remote connection only the way of the captions is sure to be open: there the words travel as lines.
/// The venue's own network, to which a PC may bridge, gets the words themselves.
bool travelAsLines(Route route)
{
    // Without bridging, both ways count as remote during a remote connection. A bridging PC sends
    // lines by one way only: normally the bridge gets lines and the LAN words, and with
    // bridgesReverseC() it is the other way round.
    const Route remote = bridgesReverseC() ? Route::Lan : Route::Bridge;
    return (usesRemoteConnection() || isDisplayMachine()) && (!bridges() || route == remote);
}

} // namespace

EditCommands::EditCommands(Team &team) : team(team)
{
    const auto receive = [this](const ReceivedText &received) {
        const std::optional<EditWord> word = editWordFrom(received.text());
        if (!word)
            return;
        this->team.displayLines.showWaiting(); // the word is about the caption that came last
        ApplyRemoteEditCommand(*word, received.sender, bridgesFor(received.sender));
    };
    team.transport.handleBothSides(Service::Undo, receive, sharesInput);
    QObject::connect(orvo2e->stage.get(), &Stage::undoForMembers, orvo2e, [this] { SendUndoCommand(); });
    QObject::connect(orvo2e->stage.get(), &Stage::undoForEveryone, orvo2e, [this] { BroadcastUndo(); });
}

void EditCommands::give(EditWord word)
{
    // When the own sending comes back, receiving it carries the word out; doing it here too would
    // undo twice. Writer 0 is no member, as their slots begin at 1.
    if (!hearsOwnSending())
        carryOut(word, 0);
    SendEditCommand(word);
}

void EditCommands::SendEditCommand(EditWord word)
{
    if (!sharesInput())
        return;
    if (sendsToAllGroups())
        team.transport.broadcast(Service::Undo, toCp932(editWordText(word)), "BC2", "17");
    else
        SendEditCommandToMembers(word);
}

void EditCommands::SendUndoCommand()
{
    if (sharesInput())
        SendEditCommandToMembers(EditWord::Undo);
}

void EditCommands::BroadcastUndo()
{
    team.transport.broadcast(Service::Undo, toCp932(editWordText(EditWord::Undo)), "BC3", "20");
}

void EditCommands::SendEditCommandToMembers(EditWord word, std::optional<Route> onlyBy)
{
    for (const Route route : {Route::Lan, Route::Bridge}) {
        // An empty onlyBy stands for both ways, since value_or() then gives the route itself.
        if (route == onlyBy.value_or(route))
            sendBy(route, word);
    }
}

void EditCommands::sendBy(Route route, EditWord word)
{
    // As a line, the word has one sender for each way. Without bridging nothing leaves for the
    // bridge, because the line for the LAN is the only one.
    if (!travelAsLines(route))
        sendInOrder(team.transport, Service::Undo, {toCp932(editWordText(word))}, recipients(route),
                    QStringLiteral("18"));
    else if (route == Route::Lan)
        team.displayLines.SendDisplayLine(editWordText(word, true));
    else if (bridges())
        team.displayLines.RelayDisplayToBridge(editWordText(word, true));
}

void EditCommands::ApplyRemoteEditCommand(EditWord word, const QString &sender, bool fromBridge)
{
    recordFrom(sender, nameOf(word));
    // It goes on by the way it didn't come from, and at once, even while captions are held here.
    if (bridges())
        SendEditCommandToMembers(word, fromBridge ? Route::Lan : Route::Bridge);
    const int writer = members().slotOf(sender);
    // A held word keeps its place among the held captions. Carried out now, an undo would hit a
    // line older than the one it means.
    if (team.heldCaptions.isHolding())
        team.heldCaptions.add(word, writer);
    else
        carryOut(word, writer);
}

void EditCommands::carryOut(EditWord word, int writer)
{
    switch (word) {
    case EditWord::Undo:
        orvo2e->stage->UndoMemberLine(writer);
        break;
    case EditWord::Del:
        orvo2e->stage->DeleteLastDisplayChar(writer);
        break;
    case EditWord::Cls:
        orvo2e->stage->ClearDisplay();
        break;
    }
    // Emitted after the change, so listeners find the stage as the word left it.
    emit orvo2e->stage->edited(word);
}
