/*
 * Passes settings lines to the sender that the settings window owns, and answers a request for a
 * missing file: with a settings line to the partner, or in the log here if there is no partner.
 */
#include "settings/SettingsSending.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "settings/Settei_soushin.h"
#include "settings/SettingsSender.h"
#include "team/Team.h"

void sendSettings(const QStringList &lines)
{
    Fsettei_soushin->sender->send(lines);
}

void replyMissingFile()
{
    const QString notice = QStringLiteral("指定されたファイルが無い");
    if (orvo2e->team->partner.PartnerAddress().isEmpty())
        AddMessageLog(notice);
    else
        sendSettings({QStringLiteral("603:%1:ビットマップ背景読み込み時のエラー").arg(notice)});
}
