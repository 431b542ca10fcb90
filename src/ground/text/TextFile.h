#pragma once

#include <QFile>
#include <QStringList>

#include <optional>

// Text files as other editors and older copies read them: code page 932, every line ended by CR LF.

/// False when the file can't be written; an older file of that name then stays whole. Without permissions it
/// gets the usual ones.
bool saveLines(const QString &path, const QStringList &lines, QFile::Permissions permissions = {});

/// Nothing when the file can't be read.
std::optional<QStringList> loadLines(const QString &path);
