/*
 * Turns one text into parcels for the ticked members, or into a broadcast when all groups are
 * addressed. Each function but addToMembers() hands its parcel to the outbox itself;
 * addToMembers() only adds to the caller's, so that copies and pauses can share one.
 */
#include "team/GroupMail.h"

#include "team/TeamOptions.h"

void sendToMembers(Transport &transport, Service service, const QString &text, const QString &failureTag)
{
    sendToMembers(
        transport, service, [&text](Route) { return text; }, failureTag);
}

void sendToMembers(Transport &transport, Service service, const std::function<QString(Route)> &textFor,
                   const QString &failureTag)
{
    Parcel parcel(failureTag);
    // Encrypted for each member anew, because the text may differ by route.
    for (const Recipient &member : recipients())
        transport.add(parcel, service, member.address,
                      transport.EncryptIfEnabled(service, textFor(member.route)), member.route);
    transport.outbox.send(std::move(parcel));
}

void addToMembers(Transport &transport, Parcel &parcel, Service service, const QByteArray &datagram,
                  const std::vector<Recipient> &members, int pauseBetween)
{
    bool isFirst = true;
    for (const Recipient &member : members) {
        // The pause stands only between members: three members get two pauses, and none comes
        // before the first.
        if (!std::exchange(isFirst, false))
            parcel.pause(pauseBetween);
        transport.add(parcel, service, member.address, datagram, member.route);
    }
}

void sendInOrder(Transport &transport, Service service, const std::vector<QByteArray> &datagrams,
                 const std::vector<Recipient> &members, const QString &failureTag)
{
    Parcel parcel(failureTag);
    // Texts A and B for members 1 and 2 leave as A1, A2, B1, B2.
    for (const QByteArray &datagram : datagrams)
        addToMembers(transport, parcel, service, datagram, members);
    transport.outbox.send(std::move(parcel));
}

void sendToGroup(Transport &transport, Service service, const QString &text, const GroupMailTags &tags)
{
    if (sendsToAllGroups())
        transport.broadcast(service, transport.EncryptIfEnabled(service, text), tags.limited, tags.network);
    else
        sendToMembers(transport, service, text, QLatin1StringView(tags.members));
}
