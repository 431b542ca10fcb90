#pragma once

#include <QDateTime>

// Times as records and file names write them.

/// "9:05:03", for people who read a notice.
inline QString clockTime(QTime time)
{
    return time.toString(QStringLiteral("H:mm:ss"));
}

/// "9:5:3:7", in front of the lines of the record page.
inline QString recordTime(QTime time)
{
    return QStringLiteral("%1:%2:%3:%4")
        .arg(QString::number(time.hour()), QString::number(time.minute()), QString::number(time.second()),
             QString::number(time.msec()));
}

/// "9:5:3:7,[who],what", a line of the record page for something that happens now.
inline QString recordLine(const QString &who, const QString &what)
{
    return QStringLiteral("%1,[%2],%3").arg(recordTime(QTime::currentTime()), who, what);
}

/// "09:05:03:007", the start time of a line in records and datagrams; zeros when nobody knows it.
inline QString paddedTime(QTime time)
{
    return (time.isValid() ? time : QTime(0, 0)).toString(QStringLiteral("HH:mm:ss:zzz"));
}

/// "2024/03/09-14:05:06".
inline QString recordDate(const QDateTime &time)
{
    return time.toString(QStringLiteral("yyyy/MM/dd-HH:mm:ss"));
}

/// "2024_03_09-14_05_06", for file names; it sorts by time.
inline QString fileStamp(const QDateTime &time)
{
    return time.toString(QStringLiteral("yyyy_MM_dd-HH_mm_ss"));
}
