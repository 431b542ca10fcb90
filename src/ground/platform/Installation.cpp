#include "platform/Installation.h"

#include "platform/ProgramFolder.h"

#include <QSettings>

namespace {

QString chosen(const char *key, const QString &shipped = {})
{
    const QSettings file(programFile(QStringLiteral("installation.ini")), QSettings::IniFormat);
    const QString value = file.value(QLatin1StringView(key)).toString();
    return value.isEmpty() ? shipped : value;
}

} // namespace

QString defaultPassword()
{
    return chosen("team/password", QStringLiteral("海辺の小径を歩く白い猫達"));
}

QString fallbackPassword()
{
    return chosen("team/fallbackPassword", QStringLiteral("鍵"));
}

QString displayLogPassword()
{
    return chosen("records/displayPassword", QStringLiteral("鶴亀"));
}

QString viewerPassword()
{
    return chosen("records/viewerPassword", QStringLiteral("青い灯台の合図符"));
}

QString emptyLogPassword()
{
    return chosen("records/emptyPassword", QStringLiteral("Qorzem"));
}

quint16 phonePort()
{
    return chosen("phones/port", QStringLiteral("80")).toUShort();
}

QString accessCode()
{
    return chosen("plugIns/accessCode");
}

QString kitHost()
{
    return chosen("links/kitHost");
}

QString toolHost()
{
    return chosen("links/toolHost");
}
