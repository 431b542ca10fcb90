#include "platform/ProgramFolder.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QStandardPaths>
#include <QTemporaryFile>

namespace {

bool canWriteIn(const QString &folder)
{
    return QTemporaryFile(folder + QStringLiteral("/.varnel-XXXXXX")).open();
}

QString withSlash(const QString &folder)
{
    return folder.endsWith(u'/') ? folder : folder + u'/';
}

QString dataFolder()
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    QDir().mkpath(folder);
    return withSlash(folder);
}

QString chooseFolder()
{
    const QString folder = QCoreApplication::applicationDirPath();
    return canWriteIn(folder) ? withSlash(folder) : dataFolder();
}

QString &chosenFolder()
{
    static QString folder = chooseFolder();
    return folder;
}

} // namespace

const QString &ProgramFolder()
{
    return chosenFolder();
}

QStringList otherFolders()
{
    return {dataFolder(), withSlash(QDir::homePath())};
}

void setProgramFolder(const QString &folder)
{
    chosenFolder() = withSlash(folder);
}

QString fileInProgramFolder(const QString &name)
{
    if (name.isEmpty())
        return {};
    // Other PCs write "\" between folders.
    const QString path = ProgramFolder() + QString(name).replace(u'\\', u'/');
    const QString home = QFileInfo(ProgramFolder()).canonicalFilePath();
    const QFileInfo file(QDir::cleanPath(path));
    // A file that is yet to be written has no canonical path; its folder has.
    const QString real = file.exists() ? file.canonicalFilePath()
                                       : QFileInfo(file.path()).canonicalFilePath() + u'/' + file.fileName();
    const QString below = home.endsWith(u'/') ? home : home + u'/';
    return real.startsWith(below) ? real : QString();
}
