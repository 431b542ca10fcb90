#pragma once

#include "team/MemberSlots.h"

// A text for the same window on the other PCs.

/// To every ticked member.
void sendToMembers(Transport &transport, Service service, const QString &text, const QString &failureTag);
/// The same for a text that depends on how the member is reached.
void sendToMembers(Transport &transport, Service service, const std::function<QString(Route)> &textFor,
                   const QString &failureTag);

/// One text, as it travels, as a part of a longer sending.
void addToMembers(Transport &transport, Parcel &parcel, Service service, const QByteArray &datagram,
                  const std::vector<Recipient> &members, int pauseBetween = 0);
/// Several texts, as they travel: each goes to everybody before the next one leaves.
void sendInOrder(Transport &transport, Service service, const std::vector<QByteArray> &datagrams,
                 const std::vector<Recipient> &members, const QString &failureTag);

/// How the notice of a failed sending calls the ways: to the members, to 255.255.255.255, to the own network.
struct GroupMailTags
{
    const char *members;
    const char *limited;
    const char *network;
};

/// To the members, or to all groups of the channel while the options say so. Then it comes back to this PC
/// too, unless hearsOwnSending() says no.
void sendToGroup(Transport &transport, Service service, const QString &text, const GroupMailTags &tags);
