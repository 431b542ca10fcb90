#include "team/EditCommands.h"

#include "app/Unit1.h"
#include "records/InputRecord.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"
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

void EditCommands::SendEditCommand(EditWord word)
{
    if (!sharesInput())
        return;
    if (sendsToAllGroups())
        team.transport.broadcast(Service::Undo, toCp932(editWordText(word)), "BC2", "17");
    else
        SendEditCommandToMembers(word, true, true);
}

void EditCommands::SendUndoCommand()
{
    if (sharesInput())
        SendEditCommandToMembers(EditWord::Undo, true, true);
}

void EditCommands::BroadcastUndo()
{
    team.transport.broadcast(Service::Undo, toCp932(editWordText(EditWord::Undo)), "BC3", "20");
}

void EditCommands::SendEditCommandToMembers(EditWord word, bool viaBridge, bool direct)
{
    if (usesRemoteConnection() || isDisplayMachine()) {
        const QString line = editWordText(word, true);
        if (viaBridge || !bridgesReverseC())
            team.displayLines.SendDisplayLine(line);
        if (bridgesReverseC() ? direct : viaBridge && bridges())
            team.displayLines.RelayDisplayToBridge(line);
        return;
    }
    const QByteArray datagram = toCp932(editWordText(word));
    Parcel parcel(QStringLiteral("18"));
    for (const Recipient &member : recipients()) {
        if (member.route == Route::Bridge ? viaBridge : direct)
            team.transport.add(parcel, Service::Undo, member.address, datagram, member.route);
    }
    team.transport.outbox.send(std::move(parcel));
}

void EditCommands::ApplyRemoteEditCommand(EditWord word, const QString &sender, bool fromBridge)
{
    recordFrom(sender, nameOf(word));
    if (bridges()) {
        const bool toBridge = fromBridge == bridgesReverseC();
        SendEditCommandToMembers(word, toBridge, !toBridge);
    }
    const int writer = members().slotOf(sender);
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
}
