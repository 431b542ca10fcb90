/*
 * Writes and reads ticker settings, either one to a line or all in the single line of a pre-roll.
 * Both ways back go through tickerLineFrom(), so the same limit of bytes holds for them.
 */
#include "operators/TickerLines.h"

#include "text/Cp932.h"

#include <QStringList>

QString tickerLineText(const SettingsLine &line, const QString &comment)
{
    // The colon is widened before the cut, because the wide one takes two bytes in CP932 and
    // counts towards the limit.
    const QString value = leftBytes(QString(line.value).replace(u':', u'：'), longestTickerValue);
    return QString::number(line.number) + u':' + value + u':' + comment;
}

std::optional<SettingsLine> tickerLineFrom(const QString &line)
{
    std::optional<SettingsLine> found = settingsLineFrom(line);
    if (found)
        found->value = leftBytes(found->value, longestTickerValue);
    return found;
}

QString preRollLineText(const QString &text, const std::vector<SettingsLine> &settings)
{
    QString line = text;
    for (const SettingsLine &setting : settings)
        line += u',' + QString::number(setting.number) + u':' + setting.value;
    return line;
}

std::vector<SettingsLine> preRollLineFrom(const QString &line)
{
    // With the number in front the text reads like any other setting: "休憩,500:100" becomes
    // "504:休憩" and "500:100".
    const QString textLine = QString::number(tickerTextNumber) + u':' + line;
    std::vector<SettingsLine> settings;
    const QStringList parts = textLine.split(u',');
    for (const QString &part : parts) {
        // A part that is no settings line is left out, and the others still count.
        if (const std::optional<SettingsLine> setting = tickerLineFrom(part))
            settings.push_back(*setting);
    }
    return settings;
}

bool hasTickerSettings(const QString &line)
{
    return line.contains(u",500:") && line.contains(u",501:");
}

bool fitsPreRollLine(const QString &text)
{
    // A comma would split the text into two parts, and a colon would part its fields.
    return !text.contains(u',') && !text.contains(u':') && byteLength(text) <= longestTickerValue;
}
