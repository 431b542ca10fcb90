#include "network/ReceiveFrame.h"

#include "network/IpAddress.h"
#include "text/WireText.h"

#include <QHostAddress>

Arrival receive(const ServiceRule &rule, const ReceiveOptions &options, const QByteArray &datagram,
                const QString &sender)
{
    using Kind = Arrival::Kind;
    if (datagram.size() >= rule.limit)
        return {Kind::TooLong};
    if (datagram == punchWord)
        return {Kind::Punch};
    if (datagram == punchAnswerWord)
        return {Kind::PunchAnswer};
    if (rule.has(NoBroadcasts) && options.sendsToAllGroups && isBroadcastAddress(sender))
        return {Kind::FromBroadcast};

    QByteArray text = datagram.left(qstrnlen(datagram.constData(), datagram.size()));
    if (rule.has(Enciphered) && options.cipher) {
        // Other programs on this PC, such as a speech recogniser, know no password.
        const QByteArray clear = options.cipher->decrypt(text);
        if (!clear.isEmpty() || !QHostAddress(sender).isLoopback())
            text = clear;
    }
    if (rule.has(Cleaned))
        text = ReplaceInvalidBytes(text);
    return {Kind::Text, text};
}
