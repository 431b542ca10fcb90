#pragma once

#include "app/Unit1.h"
#include "app/Windows.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Cp932.h"

/// A copy of the program on the PC 10.0.0.1; the others exist only as datagrams.
class TeamFixture
{
public:
    TeamFixture()
    {
        orvo2e->team->start();
        orvo2e->Edit35->setText(QStringLiteral("10.0.0.1"));
        orvo2e->Edit30->setText(QStringLiteral("表示"));
        orvo2e->CheckBox22->setChecked(true);
    }

    static void addMember(int slot, const QString &address, const QString &name)
    {
        orvo2e->team->memberList.admit(slot, address, name);
    }
    static void hear(Service service, const QString &text, const QString &sender = "10.0.0.5")
    {
        emit socketOf(service).received(toCp932(text), QHostAddress(sender));
    }
    /// What went out since the last call, as "address:port text".
    QStringList takeSent()
    {
        QStringList texts;
        for (const SentDatagrams::Datagram &datagram : std::exchange(sent.datagrams, {}))
            texts.append(
                QString("%1:%2 %3").arg(datagram.address).arg(datagram.port).arg(fromCp932(datagram.bytes)));
        return texts;
    }

private:
    Windows windows;
    SentDatagrams sent;
};
