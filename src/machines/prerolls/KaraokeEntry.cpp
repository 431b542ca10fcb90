/*
 * Splits a karaoke line into its fields and tells captions from moves.
 */
#include "prerolls/KaraokeEntry.h"

#include <QStringList>

bool KaraokeEntry::isCaption() const
{
    return !mark.isEmpty() && value != nextLineWord && value != previousLineWord;
}

std::optional<KaraokeEntry> karaokeEntryFrom(const QString &line)
{
    const QStringList fields = line.split(u',');
    // A comma within the value makes a fourth field, and the line is refused.
    if (fields.size() != 3)
        return std::nullopt;
    return KaraokeEntry{fields[0], fields[1], fields[2]};
}
