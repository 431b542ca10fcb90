#pragma once

#include "network/CaptionMessages.h"
#include "team/Transport.h"

class Team;

/// "undo", "del" and "cls" act on every display of the group.
class EditCommands
{
public:
    explicit EditCommands(Team &team) : team(team) {}

    void start();

    /// Sends the word to the members or to all groups, while the input is shared.
    void SendEditCommand(EditWord word);
    /// The own undo, for the members.
    void SendUndoCommand();
    /// The own undo, for all groups.
    void BroadcastUndo();

    /// Carries out a word that came from another PC, and passes it on when this PC bridges.
    void ApplyRemoteEditCommand(EditWord word, const QString &sender, bool fromBridge);

private:
    void SendEditCommandToMembers(EditWord word, bool viaBridge, bool direct);
    void carryOut(EditWord word, const QString &sender);

    Team &team;
};
