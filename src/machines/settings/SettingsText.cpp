/*
 * Turns a line of settings text into its number and value and back, and masks the password by its
 * number.
 */
#include "settings/SettingsText.h"

#include "network/CaptionMessages.h"

#include <QRegularExpression>

std::optional<SettingsLine> settingsLineFrom(const QString &line)
{
    bool isNumber = false;
    const int number = line.section(u':', 0, 0).toInt(&isNumber);
    // The value ends at the next colon: "12:a:b" gives "a".
    return isNumber ? std::optional(SettingsLine{number, line.section(u':', 1, 1)}) : std::nullopt;
}

QString settingsLineText(const SettingsLine &line, const QString &comment)
{
    // The "+" makes one space of a "\r\n" pair.
    static const QRegularExpression lineBreaks(QStringLiteral("[\r\n]+"));
    return QStringLiteral("%1:").arg(line.number, 5, 10, QChar(u'0')) +
           QString(line.value).replace(lineBreaks, QStringLiteral(" ")) +
           (comment.isEmpty() ? QString() : u':' + comment);
}

QString withoutPassword(const QString &line)
{
    const qsizetype start = line.startsWith(settingsPrefix) ? settingsPrefix.size() : 0;
    const std::optional<SettingsLine> entry = settingsLineFrom(line.mid(start));
    if (!entry || entry->number != passwordNumber)
        return line;
    // All behind the first colon goes, comment included, so a password with a colon in it shows no
    // tail either.
    return line.left(line.indexOf(u':') + 1) + QStringLiteral("********");
}
