#include "text/TextFile.h"

#include "platform/Disk.h"
#include "platform/ProgramFolder.h"
#include "text/Cp932.h"

#include <QCoreApplication>
#include <QFile>
#include <QFileInfo>
#include <QSaveFile>
#include <QStringConverter>

#include <algorithm>

namespace {

/// Japanese in UTF-8 takes three bytes a character. Text in code page 932 is never all well-formed UTF-8 with
/// such characters, unless it was made to be.
bool isUtf8(QByteArrayView bytes)
{
    return bytes.isValidUtf8() &&
           std::any_of(bytes.begin(), bytes.end(), [](char byte) { return uchar(byte) >= 0xE0; });
}

/// UTF-16 begins with a mark, or else the end of a line tells the order of its bytes: code page 932 has no
/// zeros.
std::optional<QStringConverter::Encoding> wideEncoding(QByteArrayView bytes)
{
    const auto marked = QStringConverter::encodingForData(bytes);
    if (marked && marked != QStringConverter::Utf8)
        return marked;
    for (qsizetype i = 0; bytes.size() % 2 == 0 && i < bytes.size(); i += 2) {
        if (bytes[i] == '\n' && bytes[i + 1] == '\0')
            return QStringConverter::Utf16LE;
        if (bytes[i] == '\0' && bytes[i + 1] == '\n')
            return QStringConverter::Utf16BE;
    }
    return {};
}

/// Nothing unless every character of the bytes is one in this code, and in code page 932.
std::optional<QString> wholeIn(const char *code, QByteArrayView bytes)
{
    QStringDecoder decoder(code);
    if (!decoder.isValid())
        return {};
    const QString text = asCp932(decoder.decode(bytes));
    return decoder.hasError() || text.contains(missingCharacter) ? std::nullopt : std::optional(text);
}

/// Code page 932 comes first. A few words of EUC-JP can be that as well, and are misread.
QString japaneseIn(QByteArrayView bytes)
{
    QString text = fromCp932(bytes);
    if (text.contains(missingCharacter))
        return wholeIn("EUC-JP", bytes).value_or(text);
    if (text.contains(u"\x1B$B")) // with this a mail turns to kanji
        return wholeIn("ISO-2022-JP", bytes).value_or(text);
    return text;
}

QString decoded(QByteArrayView bytes)
{
    if (const auto wide = wideEncoding(bytes))
        return asCp932(QStringDecoder(*wide).decode(bytes));
    return isUtf8(bytes) ? asCp932(QString::fromUtf8(bytes)) : japaneseIn(bytes);
}

} // namespace

bool saveLines(const QString &path, const QStringList &lines, QFile::Permissions permissions)
{
    QSaveFile file(path);
    if (!file.open(QIODevice::WriteOnly) || (permissions && !file.setPermissions(permissions)))
        return false;
    for (const QString &line : lines)
        file.write(toCp932(line) + "\r\n");
    if (!reachesDisk(file)) // commit() doesn't notice
        file.cancelWriting();
    if (!file.commit())
        return false;
    keepNames(QFileInfo(path).path());
    return true;
}

QString saveNewFile(const QString &path, const QStringList &lines)
{
    const QString beside = QStringLiteral("%1.%2").arg(path).arg(QCoreApplication::applicationPid());
    if (!saveLines(beside, lines))
        return {};
    const QFileInfo name(path);
    QString free = path;
    // Another copy of the program may take the name at the same moment: renaming never replaces a file.
    for (int number = 2; !QFile::rename(beside, free); ++number) {
        if (!QFile::exists(free)) {
            QFile::remove(beside);
            return {};
        }
        free = QStringLiteral("%1/%2_%3.%4")
                   .arg(name.path(), name.completeBaseName(), QString::number(number), name.suffix());
    }
    keepNames(name.path());
    return free;
}

QString saveSomewhere(const QString &name, const QStringList &lines)
{
    QString path = saveNewFile(ProgramFolder() + name, lines);
    if (path.isEmpty()) {
        for (const QString &folder : otherFolders()) {
            if (path.isEmpty())
                path = saveNewFile(folder + name, lines);
        }
    }
    return path;
}

std::optional<QStringList> loadLines(const QString &path)
{
    QFile file(path);
    if (!QFileInfo(path).isFile() || !file.open(QIODevice::ReadOnly)) // a pipe would never end
        return std::nullopt;
    const QByteArray bytes = file.readAll();
    return file.error() == QFile::NoError ? std::optional(linesOf(bytes)) : std::nullopt;
}

QStringList linesOf(QByteArrayView bytes)
{
    QString text = decoded(bytes);
    text.replace(QStringLiteral("\r\n"), QStringLiteral("\n")).replace(u'\r', u'\n');
    if (text.endsWith(u'\n'))
        text.chop(1); // the last line's end begins no further line
    return text.isEmpty() ? QStringList() : text.split(u'\n');
}
