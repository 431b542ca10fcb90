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

QStringList chooseFolders()
{
    const QString folder = withSlash(QCoreApplication::applicationDirPath());
    return canWriteIn(folder) ? QStringList{folder} : QStringList{dataFolder(), folder};
}

/// Where files are read. They are written in the first one.
QStringList &folders()
{
    static QStringList chosen = chooseFolders();
    return chosen;
}

/// Where names are written, "Logo.JPG" is often the same file as "logo.jpg". And slides hold a name as it
/// travels: "～" for "〜", and one letter for "か" with a separate "゛".
bool readAlike(const QString &file, const QString &name)
{
    return file.compare(name, Qt::CaseInsensitive) == 0 ||
           asCp932(file.normalized(QString::NormalizationForm_C)).compare(name, Qt::CaseInsensitive) == 0;
}

QString inAnySpelling(const QString &folder, const QString &name)
{
    QString path;
    for (const QString &part : name.split(u'/')) {
        const QStringList present = QDir(folder + path).entryList(QDir::AllEntries | QDir::NoDotAndDotDot);
        const auto same = std::find_if(present.begin(), present.end(),
                                       [&part](const QString &file) { return readAlike(file, part); });
        path += u'/' + (present.contains(part) || same == present.end() ? part : *same);
    }
    return folder + path;
}

/// Where a file of that name stands in this folder, or would stand. Empty when the name leads out of all
/// folders.
QString placeIn(const QString &folder, const QString &name)
{
    if (name.isEmpty())
        return {};
    // Other PCs write "\" between folders.
    const QString wanted = QDir::cleanPath(QString(name).replace(u'\\', u'/'));
    QFileInfo file(QDir::cleanPath(folder + wanted));
    if (!file.exists() && !wanted.startsWith(QStringLiteral("..")))
        file.setFile(QDir::cleanPath(inAnySpelling(folder, wanted)));
    // A file that is yet to be written has no canonical path; its folder has.
    const QString real = file.exists() ? file.canonicalFilePath()
                                       : QFileInfo(file.path()).canonicalFilePath() + u'/' + file.fileName();
    const bool isInside = std::any_of(folders().cbegin(), folders().cend(), [&real](const QString &each) {
        const QString home = QFileInfo(each).canonicalFilePath();
        return !home.isEmpty() && real.startsWith(withSlash(home));
    });
    return isInside ? real : QString();
}

} // namespace

const QString &ProgramFolder()
{
    return folders().constFirst();
}

QStringList otherFolders()
{
    return {dataFolder(), withSlash(QDir::homePath())};
}

void setProgramFolder(const QString &folder, const QStringList &readToo)
{
    folders() = QStringList{withSlash(folder)} + readToo;
}

QString programFile(const QString &name)
{
    for (const QString &folder : std::as_const(folders())) {
        if (QFileInfo::exists(folder + name))
            return folder + name;
    }
    return ProgramFolder() + name;
}

QString fileInProgramFolder(const QString &name)
{
    for (const QString &folder : std::as_const(folders())) {
        if (QString file = placeIn(folder, name); QFileInfo::exists(file))
            return file;
    }
    return {};
}

QString placeInProgramFolder(const QString &name)
{
    return placeIn(ProgramFolder(), name);
}
