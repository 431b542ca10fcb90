#pragma once

#include <QObject>

class Team;

/// "通信を暗号化する。→パスワード"
class CipherRules : public QObject
{
    Q_OBJECT

public:
    explicit CipherRules(Team &team);

    /// Takes the password over from its box, which is never left empty.
    void ComputeCipherKeyOffset();

private:
    void change(bool on);

    Team &team;
};
