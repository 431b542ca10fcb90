/*
 * Collects lines by sender; a 33rd sender clears all batches, and full batches take no more.
 */
#include "network/LineBatches.h"

void LineBatches::add(const QString &sender, const QString &line)
{
    if (lines.size() >= maxSenders && !lines.contains(sender))
        lines.clear();
    QStringList &batch = lines[sender];
    if (batch.size() < maxLines)
        batch.append(line);
}
