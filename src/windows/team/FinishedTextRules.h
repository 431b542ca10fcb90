#pragma once

#include <QObject>

class Team;

/// "確定時のみ8人送信": the audience of a display PC doesn't see in its member monitor how text is converted.
class FinishedTextRules : public QObject
{
    Q_OBJECT

public:
    explicit FinishedTextRules(Team &team);

private:
    void change(bool on);
    void markDisplays();

    Team &team;
};
