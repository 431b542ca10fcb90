#pragma once

#include "network/CaptionMessages.h"
#include "network/DropPrevention.h"
#include "team/Transport.h"

#include <QTime>

class Team;

/// Captions on their way between the displays of the group.
class DisplayLines
{
public:
    explicit DisplayLines(Team &team) : team(team) {}

    void start();

    /// Sends a finished line to the members, or to all groups, as often as the options say.
    void SendDisplayLine(const QString &text);
    /// Sends it to the members behind the bridge.
    void RelayDisplayToBridge(const QString &text);

    /// When the first key of the line was pressed: it can travel with the line.
    QTime InputStartTime;
    /// Members whose display gets no lines during a remote connection, by slot.
    std::array<bool, MemberTable::size + 1> SkipDisplaySend{};

private:
    void addToMembers(Parcel &parcel, const QByteArray &datagram);
    void receive(const ReceivedText &received);
    bool isNewLine(const ReceivedText &received);
    void reportGap(int slot);
    void reportLateCopy(int slot, const ReceivedText &received);
    void record(const DisplayLine &line, const QString &sender);

    Team &team;
    DropPrevention dropPrevention;
    int bridgeDigit = 0;
};
