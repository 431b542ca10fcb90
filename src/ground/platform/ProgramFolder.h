#pragma once

#include <QStringList>

/// The folder in which the program reads and writes its files, ending in "/". It is the program's
/// own folder where that can be written, else one folder of the user's data, decided once.
const QString &ProgramFolder();

/// Where the program finds a file of its own: what isn't in the program folder may lie beside a program that
/// only an administrator can change.
QString programFile(const QString &name);

/// Where a file can go when the program folder can't be written any more: the user's data, the home folder.
/// They end in "/" too.
QStringList otherFolders();

/// Another program folder, for tests, and others in which files are only read.
void setProgramFolder(const QString &folder, const QStringList &readToo = {});

/// The same as programFile(), for a name that comes from a settings line, a text or another PC. Empty when
/// there is no such file. One that the name leads to outside these folders counts as missing; where no file
/// has exactly that name, one that reads alike will do.
QString fileInProgramFolder(const QString &name);

/// Where such a file is written. Empty when the name leads out of the program folder.
QString placeInProgramFolder(const QString &name);
