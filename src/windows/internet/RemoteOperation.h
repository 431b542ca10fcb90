#pragma once

#include "network/RemoteCommand.h"
#include "platform/Timer.h"
#include "team/Transport.h"

/// Carries out what other PCs ask of this one.
class RemoteOperation : public QObject
{
    Q_OBJECT

public:
    RemoteOperation();

    void HandleRemoteCommand(const ReceivedText &received);

private:
    /// False when nothing was done, so that there is nothing to confirm.
    bool carryOut(const RemoteCommand &command, const QString &sender);
    void colourPanels(bool on);

    /// The answer leaves from the old channel before the new one begins.
    Timer answered;
    int nextChannel = 0;
    Timer colourFades;
};
