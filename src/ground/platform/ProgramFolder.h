#pragma once

#include <QString>

/// The folder in which the program reads and writes its files, ending in "/". It is the program's
/// own folder where that can be written, else one folder of the user's data, decided once.
const QString &ProgramFolder();

/// Where a file can go when the program folder can't be written any more: the user's data, the home folder.
/// They end in "/" too.
QStringList otherFolders();

/// Another program folder, for tests.
void setProgramFolder(const QString &folder);

/// The whole path of a file whose name comes from a settings line, a text or another PC. Empty when
/// the name leads out of the program folder: such a file counts as missing. Where no file has exactly
/// that name, one that reads alike will do.
QString fileInProgramFolder(const QString &name);
