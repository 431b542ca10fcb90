#include "network/RemoteCommand.h"

#include "network/Fields.h"
#include "network/IpAddress.h"

QString remoteCommandText(const RemoteCommand &command)
{
    return QStringList{command.code, nameField(command.name), command.value, command.address}.join(u',');
}

std::optional<RemoteCommand> remoteCommandFrom(const QString &text)
{
    QStringList fields = text.split(u',');
    if (fields.size() < 4)
        return std::nullopt;
    const QString code = fields.takeFirst();
    const QString name = fields.takeFirst();
    const QString address = plainAddress(fields.takeLast());
    return RemoteCommand{.code = code, .name = name, .value = fields.join(u','), .address = address};
}

QString remoteAnswerText(const RemoteCommand &command)
{
    return QStringLiteral("Ans,%1,%2,%3").arg(command.code, nameField(command.name), command.address);
}

bool isRemoteAnswer(const QString &text)
{
    return text.startsWith(u"Ans,");
}
