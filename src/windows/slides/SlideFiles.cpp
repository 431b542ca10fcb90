#include "slides/SlideFiles.h"

#include "controls/Dialogs.h"
#include "prerolls/RollFiles.h"

#include <QFileInfo>

namespace {

const QString usualName = QStringLiteral("スライド.sl1");
const FileKind slideFiles{QStringLiteral("スライド"), QStringLiteral("*.sl1")};

} // namespace

std::optional<SlideFile> openSlides(QWidget *parent)
{
    const QString path = fileToOpen(parent, usualName, slideFiles);
    std::optional<QStringList> lines = path.isEmpty() ? std::nullopt : loadRollLines(path);
    if (!lines)
        return {};
    tellSizeOfLongRoll(*lines);
    // The first line begins a page whatever it says. Behind another page and on the wire only "-" does.
    if (!lines->isEmpty() && !IsPageSpecLine(lines->first()))
        lines->first().prepend(u'-');
    return SlideFile{QFileInfo(path).fileName(), SlideRoll(*lines)};
}

QString saveSlides(QWidget *parent, const SlideRoll &roll)
{
    const QString path = fileToSave(parent, usualName, slideFiles);
    return saveOrTell(path, roll.lines()) ? QFileInfo(path).fileName() : QString();
}
