#include "typing/LineEdits.h"

#include "text/Cp932.h"

/// More of a selection would not leave room for the correction in one caption.
static constexpr int longestCorrected = 253;

QString bracketed(const QString &text, const QString &speakerPrefix, const QString &open,
                  const QString &close)
{
    const qsizetype prefix = text.startsWith(speakerPrefix) ? speakerPrefix.size() : 0;
    return text.left(prefix) + open + text.mid(prefix) + close;
}

QString correctionLine(const QString &selected, const QString &head, const QString &tail)
{
    QString corrected = leftBytes(selected, longestCorrected);
    corrected.remove(u'\r').remove(u'\n');
    return head + corrected + tail;
}
