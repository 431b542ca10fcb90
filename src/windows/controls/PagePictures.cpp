#include "controls/PagePictures.h"

#include <QAbstractTextDocumentLayout>
#include <QPixmap>
#include <QTextDocument>

namespace {

/// Without its name where the page has no such picture.
QTextImageFormat withoutFile(const QTextDocument &page, const QTextFormat &format)
{
    QTextImageFormat picture = format.toImageFormat();
    if (!page.resource(QTextDocument::ImageResource, QUrl(picture.name())).canConvert<QPixmap>())
        picture.setName({});
    return picture;
}

} // namespace

PagePictures::PagePictures(QTextDocument *page)
    : QObject(page), usual(page->documentLayout()->handlerForObject(QTextFormat::ImageObject))
{
    page->documentLayout()->registerHandler(QTextFormat::ImageObject, this);
}

QSizeF PagePictures::intrinsicSize(QTextDocument *page, int position, const QTextFormat &format)
{
    return usual->intrinsicSize(page, position, withoutFile(*page, format));
}

void PagePictures::drawObject(QPainter *painter, const QRectF &place, QTextDocument *page, int position,
                              const QTextFormat &format)
{
    usual->drawObject(painter, place, page, position, withoutFile(*page, format));
}
