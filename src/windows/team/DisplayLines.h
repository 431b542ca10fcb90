#pragma once

#include "network/CaptionMessages.h"
#include "network/DropPrevention.h"
#include "network/MemberTable.h"
#include "team/Transport.h"

#include <QTime>
#include <QTimer>

class Team;

/// Captions on their way between the displays of the group.
class DisplayLines
{
public:
    explicit DisplayLines(Team &team);

    /// Sends a finished line to the members, or to all groups, as often as the options say.
    void SendDisplayLine(const QString &text);
    /// Sends it to the members behind the bridge.
    void RelayDisplayToBridge(const QString &text);

    /// Lines that wait for missing ones are shown at once.
    void showWaiting();

    /// When the first key of the line was pressed: it can travel with the line, and with each caption of it.
    QTime InputStartTime;
    /// Otherwise the next key begins a line.
    bool InputStartTimeSet = false;
    /// Members whose display gets no lines during a remote connection, by slot.
    SlotMarks SkipDisplaySend{};

private:
    void addToReaders(Parcel &parcel, const QByteArray &datagram);
    void receive(const ReceivedText &received);
    bool hasRoomFor(const ReceivedText &received);
    void keepInOrder(const ReceivedText &received);
    void showDue();
    void show(const ReceivedText &received);
    void reportGap(int slot);
    void reportLateCopy(int slot, const ReceivedText &received);
    void record(const DisplayLine &line, const QString &sender);

    Team &team;
    DropPrevention dropPrevention;
    /// Other groups have captions to show too: twenty a second, and a thousand characters at once. More
    /// would make the scroll skip those of the team.
    StrangersAllowance roomForStrangers{{.bytesPerSecond = 400, .bytesAtOnce = 2000, .leastBytes = 20}};
    QTimer lineWaited;
    int bridgeDigit = 0;
};
