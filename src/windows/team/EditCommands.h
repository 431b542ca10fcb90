#pragma once

#include "network/CaptionMessages.h"
#include "team/Transport.h"

class Team;

/// "undo", "del" and "cls" act on every display of the group.
class EditCommands
{
public:
    explicit EditCommands(Team &team);

    /// The word of an operator here: it is carried out on every display, this one included.
    void give(EditWord word);
    /// Sends the word to the members or to all groups, while the input is shared.
    void SendEditCommand(EditWord word);
    /// The own undo, for the members.
    void SendUndoCommand();
    /// The own undo, for all groups.
    void BroadcastUndo();

    /// A word has come from another PC. It is passed on when this PC bridges, and carried out unless
    /// captions are being held.
    void ApplyRemoteEditCommand(EditWord word, const QString &sender, bool fromBridge);
    static void carryOut(EditWord word, int writer);

private:
    void SendEditCommandToMembers(EditWord word, std::optional<Route> onlyBy = {});
    void sendBy(Route route, EditWord word);

    Team &team;
};
