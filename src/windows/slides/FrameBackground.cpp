#include "slides/FrameBackground.h"

#include "platform/ProgramFolder.h"
#include "stage/PictureFiles.h"

#include <QFile>

const QString resultsBackground = QStringLiteral("試合結果（４名ブロック）背景.jpg");
const QString whiteBackground = QStringLiteral("白背景.bmp");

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
    if (std::optional<QImage> picture = namedPicture(name))
        return picture;
    if (name == resultsBackground)
        return QImage(builtInFile());
    if (name != whiteBackground)
        return std::nullopt;
    QImage white(105, 105, QImage::Format_RGB32);
    white.fill(Qt::white);
    return white;
}
