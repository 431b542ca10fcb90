/*
 * Prepares the line once, encrypted if that is enabled, and sends the same datagram to each
 * enabled member in a single parcel.
 */
#include "team/Palettes.h"

#include "team/MemberSlots.h"
#include "team/Transport.h"

void sendToPalettes(Transport &transport, const QString &line)
{
    const QByteArray datagram = transport.EncryptIfEnabled(line);
    const MemberTable table = members();
    Parcel parcel(QStringLiteral("34"));
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (table[slot].enabled)
            transport.add(parcel, Service::Palette, table[slot].address, datagram);
    }
    transport.outbox.send(std::move(parcel));
}
