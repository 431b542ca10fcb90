#include "team/ContactMessages.h"

#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

void ContactMessages::SendContactMessage(const QString &text, int ways)
{
    QString numbered = text;
    if (preventsDrops()) {
        digit = (digit + 1) % 10;
        numbered.prepend(QString::number(digit));
    }
    const QByteArray datagram = team.transport.EncryptIfEnabled(numbered);
    const int copies = preventsDrops() && usesRemoteConnection() ? 4 : 1;
    Parcel parcel(QStringLiteral("renraku1"));
    for (int copy = 0; copy < copies; ++copy) {
        if (copy > 0)
            parcel.pause(100);
        for (const Recipient &member : recipients()) {
            if (member.route == Route::Bridge && (ways & Bridged) != 0)
                team.transport.add(parcel, Service::Contact, member.address, datagram, Route::Bridge);
            else if ((ways & Direct) != 0)
                team.transport.add(parcel, Service::Contact, member.address, datagram);
        }
    }
    team.transport.outbox.send(std::move(parcel));
}
