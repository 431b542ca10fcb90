#include "network/SearchMessage.h"

#include "network/Fields.h"
#include "network/IpAddress.h"

namespace {

std::optional<QString> groupAt(const QStringList &fields, int index)
{
    return index < fields.size() ? std::optional(fields[index]) : std::nullopt;
}

} // namespace

QString searchRequestText(const QString &address, const QString &name, int group)
{
    return QStringLiteral("%1,%2,Req,%3").arg(address, nameField(name), QString::number(group));
}

SearchMessage searchRequestFrom(const QString &text)
{
    const QStringList fields = fieldsOf(text);
    return {.address = plainAddress(fields.value(0)),
            .addressee = {},
            .name = fields.value(1),
            .command = fields.value(2),
            .group = groupAt(fields, 3)};
}

QString searchAnswerText(const QString &address, const QString &addressee, const QString &name,
                         const QString &command)
{
    return QStringLiteral("%1,%2,%3,%4").arg(address, addressee, nameField(name), command);
}

SearchMessage searchAnswerFrom(const QString &text)
{
    const QStringList fields = fieldsOf(text);
    return {.address = plainAddress(fields.value(0)),
            .addressee = fields.value(1),
            .name = fields.value(2),
            .command = fields.value(3),
            .group = groupAt(fields, 4)};
}
