#pragma once

#include <QObject>

/// What the internet window does by itself from time to time: it punches ("定期的なパンチ") and shows who
/// answers, and it mends a remote connection ("ﾘﾓｰﾄ時の自動IP読込・ﾒﾝﾊﾞ探索").
class ConnectionWatch : public QObject
{
    Q_OBJECT

public:
    ConnectionWatch();

private:
    void switchPunches(bool on);
    void punch();
    void mendConnection();
};
