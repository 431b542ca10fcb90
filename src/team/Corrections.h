#pragma once

#include "team/Transport.h"

class Team;

/// Whole displays that another PC has corrected, and pages of prepared lines, arrive line by line and are
/// shown at once.
class Corrections
{
public:
    explicit Corrections(Team &team) : team(team) {}

    void start();

    /// Sends one line, or the word that begins or ends them (network/CaptionMessages.h).
    void SendCorrectionLines(const QString &text);

private:
    void receive(const ReceivedText &received);

    Team &team;
    QStringList lines;
};
