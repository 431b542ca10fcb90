#include "controls/PageView.h"

#include "controls/PagePictures.h"
#include "platform/ProgramFolder.h"
#include "text/TextFile.h"

#include <QDir>
#include <QFileInfo>
#include <QStringDecoder>

namespace {

/// Older pages of this country are not in UTF-8, and not all of them say so.
QString pageIn(const QByteArray &bytes)
{
    constexpr qsizetype head = 1024; // so far Qt looks for the name
    const bool namesCode = bytes.left(head).toLower().contains("charset=");
    QStringDecoder decoder = QStringDecoder::decoderForHtml(bytes);
    if (namesCode && decoder.isValid())
        return decoder.decode(bytes);
    return QByteArrayView(bytes).isValidUtf8() ? QString::fromUtf8(bytes) : linesOf(bytes).join(u'\n');
}

} // namespace

PageView::PageView(QWidget *parent) : QTextBrowser(parent)
{
    new PagePictures(document());
}

void PageView::showPage(const QByteArray &bytes)
{
    document()->setBaseUrl(QUrl::fromLocalFile(ProgramFolder())); // where its pictures are
    setHtml(pageIn(bytes));
}

QVariant PageView::loadResource(int type, const QUrl &name)
{
    const QString wanted = QDir(ProgramFolder()).relativeFilePath(source().resolved(name).toLocalFile());
    const QString file = fileInProgramFolder(wanted);
    if (!QFileInfo(file).isFile())
        return QByteArray(""); // for nothing at all the document would open the file itself
    const QVariant content = QTextBrowser::loadResource(type, QUrl::fromLocalFile(file));
    return type == QTextDocument::HtmlResource ? pageIn(content.toByteArray()) : content;
}
