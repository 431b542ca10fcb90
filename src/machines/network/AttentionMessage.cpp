/*
 * Writes an attention message as four fields with commas between them and reads it back; a first
 * field that is none of the four codes gives an empty message.
 */
#include "network/AttentionMessage.h"

#include "network/Fields.h"
#include "network/IpAddress.h"

QString attentionText(const AttentionMessage &message)
{
    // One arg() call fills all places in a single pass, so a "%1" inside a name stays text.
    return QStringLiteral("%1,%2,%3,%4")
        .arg(QString::number(int(message.kind)), nameField(message.name), message.mark, message.address);
}

AttentionMessage attentionMessageFrom(const QString &text)
{
    using Kind = AttentionMessage::Kind;
    const QStringList fields = fieldsOf(text);
    for (const Kind kind : {Kind::Call, Kind::Mark, Kind::Release, Kind::CallToAll}) {
        if (fields.value(0) == QString::number(int(kind)))
            return {.kind = kind,
                    .name = fields.value(1),
                    .mark = fields.value(2),
                    .address = plainAddress(fields.value(3))};
    }
    return {};
}
