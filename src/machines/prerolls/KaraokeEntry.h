#pragma once

#include <QString>

#include <optional>

/// What a line of the karaoke pre-roll says: "time,mark,value".
struct KaraokeEntry
{
    QString time;
    /// Who moved or wrote something. Without one the value is a place in the line that is being sung.
    QString mark;
    /// A place in hundredths of the width, a word that goes to another line, or a caption.
    QString value;

    bool isCaption() const;
};

/// The words that go to the next line and to the one before.
inline constexpr QStringView nextLineWord = u"$next$";
inline constexpr QStringView previousLineWord = u"$befor$";

/// Nothing when the line has other fields.
std::optional<KaraokeEntry> karaokeEntryFrom(const QString &line);
