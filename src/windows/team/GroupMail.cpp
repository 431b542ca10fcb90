#include "team/GroupMail.h"

#include "team/MemberSlots.h"
#include "team/TeamOptions.h"
#include "team/Transport.h"

void sendToMembers(Transport &transport, Service service, const QString &text, const QString &failureTag)
{
    const QByteArray datagram = transport.EncryptIfEnabled(text);
    Parcel parcel(failureTag);
    for (const Recipient &member : recipients())
        transport.add(parcel, service, member.address, datagram, member.route);
    transport.outbox.send(std::move(parcel));
}

void sendToGroup(Transport &transport, Service service, const QString &text, const GroupMailTags &tags)
{
    if (sendsToAllGroups())
        transport.broadcast(service, transport.EncryptIfEnabled(text), tags.limited, tags.network);
    else
        sendToMembers(transport, service, text, QLatin1StringView(tags.members));
}
