#pragma once

#include "display/DisplayBuffer.h"
#include "team/Transport.h"

#include <QElapsedTimer>

class Team;

/// Whole displays that another PC has corrected, and pages of prepared lines, arrive line by line and are
/// shown at once.
class Corrections
{
public:
    explicit Corrections(Team &team);

    /// Sends one line, or the word that begins or ends them (network/CaptionMessages.h).
    void SendCorrectionLines(const QString &text);

private:
    void receive(const ReceivedText &received);

    Team &team;
    QStringList lines;
    TextPlace begin; ///< the end of the display's text when the first line came
    QElapsedTimer sinceLine;
};
