#pragma once

#include <QTextObjectInterface>

class QTextDocument;

/// Draws the pictures that a page has been given. Where there is none, Qt would open the file of that name by
/// itself, whatever it is; here its sign for a missing one stands there.
class PagePictures : public QObject, public QTextObjectInterface
{
    Q_OBJECT
    Q_INTERFACES(QTextObjectInterface)

public:
    explicit PagePictures(QTextDocument *page);

    QSizeF intrinsicSize(QTextDocument *page, int position, const QTextFormat &format) override;
    void drawObject(QPainter *painter, const QRectF &place, QTextDocument *page, int position,
                    const QTextFormat &format) override;

private:
    QTextObjectInterface *usual;
};
