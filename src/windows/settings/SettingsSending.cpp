#include "settings/SettingsSending.h"

#include "app/MessageLog.h"
#include "app/Unit1.h"
#include "network/CaptionMessages.h"
#include "settings/SettingsText.h"
#include "team/Team.h"

void sendSettings(const QStringList &lines)
{
    Team &team = *orvo2e->team;
    if (team.partner.PartnerAddress().isEmpty()) {
        AddMessageLog(QStringLiteral("パートナーを指名してください。"));
        return;
    }
    for (const QString &line : QStringList(settingsHeader.toString()) + lines) {
        const QString text = settingsPrefix.toString() + line;
        if (team.transport.EncryptIfEnabled(text).size() < ruleOf(Service::Monitor).limit)
            team.SendToPartner(text);
        else
            AddMessageLog(QStringLiteral("長すぎるので送信できない設定があります。\n") +
                          withoutPassword(line));
    }
    team.SendToPartner(settingsEnd.toString());
}
