#include "stage/PictureFiles.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"

#include <QFileInfo>
#include <QImageReader>

namespace {

/// More than a display has. Qt reads no picture that takes more than 128 MB.
constexpr int longestSide = 4000;

QImage readPicture(const QString &file)
{
    QImageReader reader(file);
    reader.setAutoTransform(true);
    const QSize size = reader.size();
    if (size.width() > longestSide || size.height() > longestSide)
        reader.setScaledSize(size.scaled(longestSide, longestSide, Qt::KeepAspectRatio));
    return reader.read();
}

} // namespace

std::optional<ChosenPicture> choosePictureFile(QWidget *parent)
{
    const QString path = fileToOpen(parent, QStringLiteral("背景.jpg"), pictureFiles);
    if (path.isEmpty())
        return {};
    ChosenPicture chosen{QFileInfo(path).fileName(), readPicture(path)};
    if (chosen.picture.isNull()) {
        AddMessageLog(QStringLiteral("画を読み込めませんでした。\n") + chosen.name);
        return {};
    }
    return chosen;
}

std::optional<QImage> namedPicture(const QString &name)
{
    const QFileInfo file(fileInProgramFolder(name));
    if (!file.isFile())
        return std::nullopt;
    const bool isKnown = QStringList{QStringLiteral("bmp"), QStringLiteral("BMP"), QStringLiteral("jpg"),
                                     QStringLiteral("JPG")}
                             .contains(QFileInfo(name).suffix());
    return isKnown ? readPicture(file.filePath()) : QImage();
}
