#include "settings/SettingsBatches.h"

void SettingsBatches::add(const QString &sender, const QString &line)
{
    QStringList &batch = lines[sender];
    if (batch.size() < maxLines)
        batch.append(line);
}
