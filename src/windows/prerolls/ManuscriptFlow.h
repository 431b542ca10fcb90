#pragma once

#include "controls/TimingBoxes.h"
#include "prerolls/ManuscriptRoll.h"
#include "prerolls/RollTimes.h"

class ManuscriptSender;

/// Roll A sends itself: character by character, line by line as fast as one reads, or at the times that are
/// written in roll B.
class ManuscriptFlow : public QObject
{
    Q_OBJECT

public:
    ManuscriptFlow(ManuscriptRolls &rolls, ManuscriptSender &sender);

private:
    void start();
    void stop();
    void startSchedule();
    void sendNext();

    void chooseSchedule(bool on);
    bool isScheduleInOrder() const;
    void SyncRollBToRollA();
    void ScheduleNextRollBLine();

    ManuscriptRoll &rollA;
    ManuscriptRoll &rollB;
    ManuscriptRoll &rollC;
    ManuscriptSender &sender;
    TimingBoxes timing;
    RollTimes times;
};
