#pragma once

#include <QObject>

class Team;

/// What the main window offers against firewalls and bad connections: punches by hand and by themselves, and
/// "表示落ち防止(全員)".
class PunchRules : public QObject
{
    Q_OBJECT

public:
    explicit PunchRules(Team &team);

private:
    void punch();
    void punchEverything();
    void switchAutomaticPunch(bool on);
    void switchDropPrevention(bool on);

    Team &team;
};
