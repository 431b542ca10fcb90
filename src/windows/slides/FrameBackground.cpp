#include "slides/FrameBackground.h"

#include "platform/ProgramFolder.h"
#include "stage/PictureFiles.h"

#include <QFile>

const QString resultsBackground = QStringLiteral("試合結果（４名ブロック）背景.jpg");

static QString builtInFile()
{
    Q_INIT_RESOURCE(slides); // a library's resources do not announce themselves
    return QStringLiteral(":/slides/results.jpg");
}

bool saveResultsBackground()
{
    const QString path = ProgramFolder() + resultsBackground;
    return QFile::copy(builtInFile(), path) &&
           QFile::setPermissions(path,
                                 QFile::ReadOwner | QFile::WriteOwner | QFile::ReadGroup | QFile::ReadOther);
}

std::optional<QImage> backgroundPicture(const QString &name)
{
    const std::optional<QImage> picture = namedPicture(name);
    return !picture && name == resultsBackground ? QImage(builtInFile()) : picture;
}
