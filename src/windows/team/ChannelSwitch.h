#pragma once

#include <QObject>

class Team;

/// "チャンネル": each is a team of its own, with its own ports.
class ChannelSwitch : public QObject
{
    Q_OBJECT

public:
    explicit ChannelSwitch(Team &team);

    /// Leaves the members of the old channel, moves the services to the chosen one and the own address,
    /// and searches there.
    void ChangeChannel();

    /// The speech recogniser sends to the ports of the channel that it was started on.
    bool RecogniserBridgeStarted = false;

private:
    void switchBridge(bool on);

    Team &team;
    bool isChanging = false;
};
