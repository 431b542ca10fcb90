/*
 * Passes corrections and ruby on between the own network and the members behind the bridge. It
 * hangs on the transport's signal, which must not fire after this object is gone: the connection
 * lives as long as the transport.
 */
#include "team/BridgeRelay.h"

#include "team/GroupMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

BridgeRelay::BridgeRelay(Team &team) : team(team)
{
    QObject::connect(&team.transport, &Transport::heard, &team.transport,
                     [this](Service service, const ReceivedText &received) {
                         const bool corrects = service == Service::DisplayCorrection ||
                                               service == Service::Correction || service == Service::Ruby;
                         if (corrects && bridges())
                             passOn(service, received);
                     });
}

/// From the members of the own network to those behind the bridge, and back.
void BridgeRelay::passOn(Service service, const ReceivedText &received)
{
    // Away from the side it came from, or the senders would get their own correction back.
    const Route onwards = bridgesFor(received.sender) ? Route::Lan : Route::Bridge;
    // Enciphered anew, by the settings of this PC.
    const QByteArray datagram = team.transport.EncryptIfEnabled(service, received.text());
    sendInOrder(team.transport, service, {datagram}, recipients(onwards), QStringLiteral("bridge"));
}
