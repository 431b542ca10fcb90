#pragma once

#include "network/RemoteCommand.h"
#include "platform/Timer.h"
#include "team/Transport.h"

#include <functional>

/// Carries out what other PCs ask of this one.
class RemoteOperation : public QObject
{
    Q_OBJECT

public:
    RemoteOperation();

    void HandleRemoteCommand(const ReceivedText &received);

    /// Takes the commands for cameras while a camera plug-in runs.
    std::function<void(const RemoteCommand &command, const QString &sender)> cameras;

private:
    /// False when nothing was done, so that there is nothing to confirm.
    bool carryOut(const RemoteCommand &command, const QString &sender);

    /// The answer leaves from the old channel before the new one begins.
    Timer answered;
    int nextChannel = 0;
};
