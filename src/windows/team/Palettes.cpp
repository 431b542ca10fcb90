/*
 * Encodes the line once, encrypted if that is enabled, and sends the same datagram to each
 * recipient in one parcel.
 */
#include "team/Palettes.h"

#include "team/MemberSlots.h"
#include "team/Transport.h"

void sendToPalettes(Transport &transport, const QString &line)
{
    const QByteArray datagram = transport.EncryptIfEnabled(line);
    Parcel parcel(QStringLiteral("34"));
    for (const Recipient &member : recipients())
        transport.add(parcel, Service::Palette, member.address, datagram);
    transport.outbox.send(std::move(parcel));
}
