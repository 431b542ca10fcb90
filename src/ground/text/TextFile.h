#pragma once

#include <QFile>
#include <QStringList>

#include <optional>

// Text files as other editors and older copies read them: code page 932, every line ended by CR LF.
// What today's editors write, UTF-8 or UTF-16, is read as well; so are EUC-JP and ISO-2022-JP.
//
// A save is a save: the text is written beside an older file, brought to the disk, and only then takes its
// place. Whatever happens meanwhile, the older file or the new one stands there whole.

/// False when the file can't be written; an older file of that name then stays whole. Without permissions it
/// gets the usual ones.
bool saveLines(const QString &path, const QStringList &lines, QFile::Permissions permissions = {});

/// Saves under a name that no file has yet: "day.txt", else "day_2.txt" and so on. Returns the path; it is
/// empty when the file can't be written.
QString saveNewFile(const QString &path, const QStringList &lines);

/// The same for what must not be lost: in the program folder, or wherever else this user may write.
QString saveSomewhere(const QString &name, const QStringList &lines);

/// Nothing when the file can't be read.
std::optional<QStringList> loadLines(const QString &path);

/// The lines of a file's bytes, whatever ends them.
QStringList linesOf(QByteArrayView bytes);
