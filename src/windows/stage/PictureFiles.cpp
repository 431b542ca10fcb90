/*
 * Turns picture files into images, either from a dialog or from a name in the program folder. Both
 * ways read through one function, which limits memory and side length. A named picture is also
 * kept in memory until its file changes or space runs out, while a chosen one is read afresh.
 */
#include "stage/PictureFiles.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"

#include <QCache>
#include <QDateTime>
#include <QFileInfo>
#include <QImageReader>

namespace {

/// More than a display has.
constexpr int longestSide = 4000;
/// Bitmaps are read whole before they are made smaller.
constexpr int largestPicture = 400; // MB

QImage readPicture(const QString &file)
{
    QImageReader::setAllocationLimit(largestPicture);
    QImageReader reader(file);
    reader.setAutoTransform(true);
    // The size is asked before decoding. A photo of 8000 x 6000 comes out as 4000 x 3000; an
    // unknown size is -1 x -1 and passes unscaled.
    const QSize size = reader.size();
    if (size.width() > longestSide || size.height() > longestSide)
        reader.setScaledSize(size.scaled(longestSide, longestSide, Qt::KeepAspectRatio));
    return reader.read();
}

/// A slide reads its pictures whenever it is drawn, at each key while somebody edits it. Large photos take a
/// while.
QImage keptPicture(const QFileInfo &file)
{
    struct Kept
    {
        QDateTime changed;
        QImage picture;
    };
    static QCache<QString, Kept> pictures(150'000'000); // bytes
    const QString path = file.filePath();
    const QDateTime changed = file.lastModified();
    if (const Kept *kept = pictures.object(path); kept && kept->changed == changed)
        return kept->picture;
    QImage picture = readPicture(path);
    // The cache owns the entry and deletes it at once when it costs more than the whole limit, so
    // the local copy is returned and not the entry's.
    pictures.insert(path, new Kept{changed, picture}, picture.sizeInBytes());
    return picture;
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
    return isKnown ? keptPicture(file) : QImage();
}
