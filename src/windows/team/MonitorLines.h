#pragma once

#include "network/LineBatches.h"
#include "network/MemberTable.h"
#include "platform/Timer.h"
#include "team/Transport.h"

class Team;

/// Texts that are still being typed: the partner sees them above the own input box, all members in the
/// member monitor. Settings come to the partner on the same way.
class MonitorLines : public QObject
{
    Q_OBJECT

public:
    explicit MonitorLines(Team &team);

    // A text that is sent once more can keep a distance (ms) from the first.

    /// Sends what is being typed, or a line of a settings batch, to the partner.
    void SendToPartner(const QString &text, int pauseBefore = 0);
    /// Shows the members what is being typed.
    void SendMonitorLine(const QString &text, int pauseBefore = 0);
    /// The same, without the members that are only to see finished lines.
    void SendMonitorLineExceptDisplays(const QString &text, int pauseBefore = 0);

    /// Members whose monitor gets no lines, by slot.
    SlotMarks SkipMonitorSend{};

signals:
    /// A settings batch from the partner or a member is complete.
    void settingsReceived(const QStringList &settingsLines);
    /// The partner wants to take over the settings of this PC.
    void settingsRequested();

private:
    void sendTyped(const QString &text, int pauseBefore, const SlotMarks &spared, const QString &failureTag);
    void receiveFromPartner(const ReceivedText &received);
    void receiveSettings(const ReceivedText &received, const QString &text);
    bool isFromPartner(const QString &sender) const;
    void showTyped(const ReceivedText &received);

    Team &team;
    LineBatches batches;
    /// Empties the line of the partner.
    Timer lineFades;
};
