#include "media/FilmProcess.h"

#include "media/FilmPicture.h"
#include "platform/Heap.h"
#include "platform/SideProcess.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QAudioSink>
#include <QMediaDevices>
#include <QThread>

#include <algorithm>

using namespace std::chrono_literals;

namespace {

constexpr qint64 oneFrame = 40; // ms
constexpr size_t memoryOfFirstPictures = 64 << 20;
constexpr auto timeForSound = 2s;

/// Qt's player writes into the device also when it couldn't open it.
bool canSound()
{
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    return !device.isNull() && QAudioSink(device, device.preferredFormat()).start();
}

/// Whoever asks a sound server that hangs waits for it. The film is shown without its sound then.
bool canSoundInTime()
{
    static bool can = false; // the thread may outlast this call
    QThread *asking = QThread::create([] { can = canSound(); });
    asking->start();
    return asking->wait(timeForSound) && can;
}

} // namespace

FilmProcess::FilmProcess(ProgramLink &program) : program(program)
{
    media.setVideoOutput(&sink);
    connect(&program, &ProgramLink::received, this, &FilmProcess::take);
    connect(&sink, &QVideoSink::videoFrameChanged, this, [this](const QVideoFrame &frame) {
        newest = frame;
        hadPicture |= frame.isValid();
        givePicture();
    });
    connect(&media, &QMediaPlayer::errorOccurred, this, [&program] { program.send(FilmReport::NoFilm); });
    connect(&media, &QMediaPlayer::mediaStatusChanged, this, &FilmProcess::tell);
}

void FilmProcess::tell(QMediaPlayer::MediaStatus status)
{
    const bool isAtEnd = status == QMediaPlayer::EndOfMedia;
    if (isAtEnd && media.hasVideo() && !hadPicture) // the player skips what it can't read
        program.send(FilmReport::NoFilm);
    else
        program.send(FilmReport::AtEnd, isAtEnd);
}

void FilmProcess::take(const SideMessage &order)
{
    switch (FilmOrder(order.what)) {
    case FilmOrder::Play:
        return media.play();
    case FilmOrder::Pause:
        return media.pause();
    case FilmOrder::PauseOrGoOn:
        if (media.playbackState() == QMediaPlayer::PlayingState)
            media.pause();
        else if (media.playbackState() == QMediaPlayer::PausedState)
            media.play();
        return;
    case FilmOrder::Stop:
        newest = {};
        return media.stop();
    case FilmOrder::Rewind:
        return media.setPosition(0);
    case FilmOrder::ToStart:
        return pauseAt(0);
    case FilmOrder::ToEnd:
        return pauseAt(media.duration());
    case FilmOrder::StepForward:
        return pauseAt(media.position() + oneFrame);
    case FilmOrder::StepBack:
        return pauseAt(media.position() - oneFrame);
    case FilmOrder::GetReady:
        return takeMemoryAhead(memoryOfFirstPictures);
    case FilmOrder::Open:
        return open(QFile::decodeName(program.bytesOf(order)));
    case FilmOrder::NextPicture:
        wantedIn = order.first;
        return givePicture();
    }
}

void FilmProcess::open(const QString &name)
{
    file.setFileName(name); // the player itself opens no file with a Japanese name
    if (!file.open(QIODevice::ReadOnly))
        return program.send(FilmReport::NoFilm);
    media.setSourceDevice(&file);
    if (media.hasAudio() && canSoundInTime())
        media.setAudioOutput(new QAudioOutput(this));
    program.send(FilmReport::Opened);
}

void FilmProcess::pauseAt(qint64 position)
{
    media.pause();
    media.setPosition(std::max<qint64>(0, std::min(position, media.duration() - oneFrame)));
}

void FilmProcess::givePicture()
{
    if (!wantedIn || !newest.isValid())
        return;
    QImage picture = filmPicture(std::exchange(newest, {}));
    if (std::max(picture.width(), picture.height()) > longestFilmSide)
        picture = picture.scaled(longestFilmSide, longestFilmSide, Qt::KeepAspectRatio);
    picture.convertTo(QImage::Format_RGB32);
    if (picture.isNull())
        return;
    auto *row = reinterpret_cast<QRgb *>(pictureIn(program.memory(), *wantedIn));
    for (int y = 0; y < picture.height(); ++y)
        row = std::copy_n(reinterpret_cast<const QRgb *>(picture.constScanLine(y)), picture.width(), row);
    wantedIn.reset();
    program.send(FilmReport::Picture, picture.width(), picture.height());
}
