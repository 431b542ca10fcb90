#pragma once

#include "network/MemberTable.h"
#include "platform/Timer.h"
#include "team/Transport.h"

#include <array>

/// "ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀに表示をエコーバックする": a PC tells the operators what its display shows, and they read
/// it in their template monitors.
class EchoBack : public QObject
{
    Q_OBJECT

public:
    EchoBack();

    void SendEchoBack(const QString &page);

    /// How many pages of others were lost on the way.
    int lostPages = 0;

private:
    void sendDisplay();
    void receive(const ReceivedText &received);
    /// False for a copy.
    bool isNew(int slot, const QByteArray &page);

    QString LastEchoPage;
    int digit = 0;
    /// Sends the last page once more.
    Timer repeatDue;

    struct Received
    {
        QByteArray page;
        int digit;
    };
    std::array<Received, MemberTable::size + 1> lastOf{}; // by member slot
};
