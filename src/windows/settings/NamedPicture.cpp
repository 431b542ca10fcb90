#include "settings/NamedPicture.h"

#include "platform/ProgramFolder.h"

#include <QFileInfo>

std::optional<QImage> namedPicture(const QString &name)
{
    const QFileInfo file(fileInProgramFolder(name));
    if (!file.isFile())
        return std::nullopt;
    const bool isKnown = QStringList{QStringLiteral("bmp"), QStringLiteral("BMP"), QStringLiteral("jpg"),
                                     QStringLiteral("JPG")}
                             .contains(file.suffix());
    return isKnown ? QImage(file.filePath()) : QImage();
}
