#include "settings/SettingsBatches.h"

#include "settings/SettingsText.h"

void SettingsBatches::add(const QString &sender, const QString &line)
{
    if (lines.size() >= maxSenders && !lines.contains(sender))
        lines.clear();
    QStringList &batch = lines[sender];
    if (line == settingsHeader) // the end of the last one got lost
        batch.clear();
    if (batch.size() < maxLines)
        batch.append(line);
}
