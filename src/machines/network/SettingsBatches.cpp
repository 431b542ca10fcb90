/*
 * Gathers settings lines per sender up to a limit, and masks the password entry of such a line.
 */
#include "network/SettingsBatches.h"

void SettingsBatches::add(const QString &sender, const QString &line)
{
    QStringList &batch = lines[sender];
    if (batch.size() < maxLines)
        batch.append(line);
}

QString withoutPassword(const QString &settingsLine)
{
    const QString passwordEntry = QStringLiteral("807:");
    const qsizetype start = settingsLine.indexOf(passwordEntry);
    // In "1807:5" the match lies inside another number, so that line stays whole.
    const bool isEntry = start == 0 || (start > 0 && settingsLine[start - 1] == u'$');
    return isEntry ? settingsLine.left(start) + passwordEntry + QStringLiteral("********") : settingsLine;
}
