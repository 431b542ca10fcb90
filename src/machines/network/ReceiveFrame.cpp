#include "network/ReceiveFrame.h"

#include "network/IpAddress.h"
#include "text/WireText.h"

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
    if (rule.has(Enciphered) && options.cipher)
        text = options.cipher->decrypt(text);
    if (rule.has(Cleaned))
        text = ReplaceInvalidBytes(text);
    return {Kind::Text, text};
}
