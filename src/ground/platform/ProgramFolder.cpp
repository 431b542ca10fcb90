#include "platform/ProgramFolder.h"

#include "text/Cp932.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QStandardPaths>
#include <QTemporaryFile>

#include <algorithm>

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

/// Where names are written, "Logo.JPG" is often the same file as "logo.jpg". And slides hold a name as it
/// travels: "～" for "〜", and one letter for "か" with a separate "゛".
bool readAlike(const QString &file, const QString &name)
{
    return file.compare(name, Qt::CaseInsensitive) == 0 ||
           asCp932(file.normalized(QString::NormalizationForm_C)).compare(name, Qt::CaseInsensitive) == 0;
}

QString inAnySpelling(const QString &name)
{
    QString path;
    for (const QString &part : name.split(u'/')) {
        const QStringList present =
            QDir(ProgramFolder() + path).entryList(QDir::AllEntries | QDir::NoDotAndDotDot);
        const auto same = std::find_if(present.begin(), present.end(),
                                       [&part](const QString &file) { return readAlike(file, part); });
        path += u'/' + (present.contains(part) || same == present.end() ? part : *same);
    }
    return ProgramFolder() + path;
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
    const QString wanted = QDir::cleanPath(QString(name).replace(u'\\', u'/'));
    const QString home = QFileInfo(ProgramFolder()).canonicalFilePath();
    QFileInfo file(QDir::cleanPath(ProgramFolder() + wanted));
    if (!file.exists() && !wanted.startsWith(QStringLiteral("..")))
        file.setFile(QDir::cleanPath(inAnySpelling(wanted)));
    // A file that is yet to be written has no canonical path; its folder has.
    const QString real = file.exists() ? file.canonicalFilePath()
                                       : QFileInfo(file.path()).canonicalFilePath() + u'/' + file.fileName();
    const QString below = home.endsWith(u'/') ? home : home + u'/';
    return real.startsWith(below) ? real : QString();
}
