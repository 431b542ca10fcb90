#include "text/TextFile.h"

#include "text/Cp932.h"

#include <QSaveFile>

bool saveLines(const QString &path, const QStringList &lines, QFile::Permissions permissions)
{
    QSaveFile file(path);
    if (!file.open(QIODevice::WriteOnly) || (permissions && !file.setPermissions(permissions)))
        return false;
    for (const QString &line : lines)
        file.write(toCp932(line) + "\r\n");
    return file.commit();
}

std::optional<QStringList> loadLines(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return std::nullopt;
    QString text = fromCp932(file.readAll());
    text.replace(QStringLiteral("\r\n"), QStringLiteral("\n")).replace(u'\r', u'\n');
    if (text.endsWith(u'\n'))
        text.chop(1); // the last line's end begins no further line
    return text.isEmpty() ? QStringList() : text.split(u'\n');
}
