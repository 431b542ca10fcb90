/*
 * Steers a film in a side process by orders, and acts on its reports. Pictures go round in a loop:
 * askForPicture() names the free half of the shared memory, takePicture() shows that half and asks
 * for the other. A spare process is made ready once a film has opened, and the next open() takes
 * it over. A lost process or a report that doesn't fit closes the film.
 */
#include "media/FilmPlayer.h"

#include "media/MediaJobs.h"

#include <QFile>

#include <algorithm>

using namespace std::chrono_literals;

namespace {

/// The decoders and the film may come from a slow disk.
constexpr auto timeToOpen = 15s;
constexpr auto timeToAnswer = 3s;
/// The first pictures of a film have the PC to themselves.
constexpr auto timeToBegin = 500ms;

std::unique_ptr<SideProcess> newProcess()
{
    return std::make_unique<SideProcess>(filmJob, filmMemorySize);
}

} // namespace

FilmPlayer::FilmPlayer() = default;
FilmPlayer::~FilmPlayer() = default;

void FilmPlayer::open(const QString &file)
{
    close();
    process = next ? std::move(next) : newProcess();
    // A spare still has the connection that resets next when it is lost. Left in place, the loss
    // of this film's process would also throw away the spare made after it.
    process->disconnect(this);
    connect(process.get(), &SideProcess::received, this, &FilmPlayer::take);
    connect(process.get(), &SideProcess::lost, this, &FilmPlayer::giveUp);
    process->watch(timeToOpen);
    process->sendBytes(FilmOrder::Open, QFile::encodeName(file));
    askForPicture();
}

void FilmPlayer::prepareNext()
{
    if (next)
        return;
    next = newProcess();
    next->send(FilmOrder::GetReady);
    connect(next.get(), &SideProcess::lost, this, [this] { next.reset(); });
    next->watch(timeToOpen); // the film would wait for one that hangs
}

void FilmPlayer::close()
{
    // The picture must go first, as its pixels lie in the memory of the process.
    forgetPicture();
    process.reset();
    awaitsPicture = false;
    hasEnded = false;
}

void FilmPlayer::giveUp()
{
    close();
    next.reset(); // what has struck one may have struck both
    emit brokeOff();
}

void FilmPlayer::order(FilmOrder order)
{
    if (!process)
        return;
    if (order == FilmOrder::Play || order == FilmOrder::Stop)
        hasEnded = false; // the next page may come before the report
    process->send(order);
}

void FilmPlayer::take(const SideMessage &report)
{
    switch (FilmReport(report.what)) {
    case FilmReport::Opened:
        process->watch(timeToAnswer);
        return QTimer::singleShot(timeToBegin, this, &FilmPlayer::prepareNext);
    case FilmReport::NoFilm:
        close();
        emit wasNoFilm();
        return;
    case FilmReport::Picture:
        return takePicture({report.first, report.second});
    case FilmReport::AtEnd:
        hasEnded = report.first != 0;
        return;
    }
    // Only a report that is none of the above gets here.
    giveUp();
}

void FilmPlayer::setSeen(bool seen)
{
    isSeen = seen;
    askForPicture();
}

void FilmPlayer::askForPicture()
{
    // The exchange comes last, so the flag is set only when an order really goes out, and one
    // request at most is under way.
    if (process && isSeen && !std::exchange(awaitsPicture, true))
        process->send(FilmOrder::NextPicture, freeHalf);
}

void FilmPlayer::takePicture(const QSize &size)
{
    const bool fits = !size.isEmpty() && std::max(size.width(), size.height()) <= longestFilmSide;
    if (!std::exchange(awaitsPicture, false) || !fits)
        return giveUp();
    // The half stays free and the loop rests until setSeen(true) asks again.
    if (!isSeen)
        return;
    const uchar *pixels = pictureIn(process->memory(), freeHalf);
    // QImage copies nothing here, so the halves must change before the next request: with half 0
    // shown, the process writes into half 1.
    shown = QImage(pixels, size.width(), size.height(), QImage::Format_RGB32);
    freeHalf = 1 - freeHalf;
    askForPicture();
    emit pictureCame();
}
