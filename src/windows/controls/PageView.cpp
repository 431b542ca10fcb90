#include "controls/PageView.h"

#include "platform/ProgramFolder.h"

#include <QDir>
#include <QFileInfo>

QVariant PageView::loadResource(int type, const QUrl &name)
{
    const QString wanted = QDir(ProgramFolder()).relativeFilePath(source().resolved(name).toLocalFile());
    const QString file = fileInProgramFolder(wanted);
    if (QFileInfo(file).isFile())
        return QTextBrowser::loadResource(type, QUrl::fromLocalFile(file));
    return QByteArray(""); // for nothing at all the document would open the file itself
}
