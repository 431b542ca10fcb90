#include "links/ScreenPicture.h"

#include "main/Unit1.h"
#include "stage/Stage.h"

#include <QBuffer>
#include <QtConcurrent>

namespace {

/// Phones show a page as wide as this, and no more of it.
constexpr int pageWidth = 960;

QByteArray jpegOf(QImage picture)
{
    if (picture.width() > pageWidth)
        picture = picture.scaledToWidth(pageWidth, Qt::SmoothTransformation);
    QBuffer file;
    file.open(QIODevice::WriteOnly);
    picture.convertToFormat(QImage::Format_RGB32).save(&file, "JPG", 90); // small letters stay clean
    return file.data();
}

} // namespace

ScreenPicture::ScreenPicture()
{
    connect(&work, &QFutureWatcherBase::finished, this, [this] {
        file = work.result();
        taken = begun;
        emit made();
    });
}

QByteArray ScreenPicture::newest(Clock::time_point since)
{
    // In a film there is always a newer one.
    const bool works = work.isRunning();
    if (taken >= since || (!works && !isNew))
        return file;
    if (!works) {
        isNew = false;
        begun = Clock::now();
        work.setFuture(QtConcurrent::run(jpegOf, orvo2e->stage->screen.picture()));
    }
    return {};
}
