#include "media/FilmProcess.h"

#include "media/FilmPicture.h"
#include "media/SoundServer.h"
#include "platform/Heap.h"
#include "platform/SideProcess.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QAudioSink>
#include <QMediaDevices>
#include <QtEndian>
#include <QtMath>

#include <algorithm>
#include <cmath>

using namespace std::chrono_literals;

namespace {

constexpr qint64 oneFrame = 40; // ms
/// Older versions of the player creep on by a millisecond a second when they stand still.
constexpr auto longestStandstill = 800ms;
constexpr size_t memoryOfFirstPictures = 64 << 20;

/// Qt's player writes into the device also when it couldn't open it.
bool canSound()
{
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    return !device.isNull() && QAudioSink(device, device.preferredFormat()).start();
}

/// By how many degrees its pictures are to be turned. Phones film as they are held, and only note that in the
/// file; the player of older versions of Qt doesn't look there.
int turnOf(QFile &film)
{
    constexpr int longestNote = 104;
    // The file is made of boxes, each with its size and name. Some hold others.
    for (qint64 place = 0; film.seek(place);) {
        const QByteArray box = film.read(longestNote).leftJustified(longestNote, '\0');
        const auto number = [&box](int at) { return qFromBigEndian<qint32>(box.constData() + at); };
        const QByteArray name = box.sliced(4, 4);
        if (name == "tkhd") {
            const int matrix = box[8] == 0 ? 48 : 60; // behind dates that can be longer
            const bool hasPictures = number(matrix + 36) != 0;
            if (hasPictures)
                return qRound(qRadiansToDegrees(std::atan2(number(matrix + 4), number(matrix + 16))));
        }
        const qint64 size = number(0) == 1 ? qFromBigEndian<qint64>(box.constData() + 8) : quint32(number(0));
        if (size < 8)
            break;
        place += name == "moov" || name == "trak" ? 8 : size;
    }
    return 0;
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
    // Some versions of Qt open a film in the background.
    connect(&media, &QMediaPlayer::hasAudioChanged, this, [this](bool hasAudio) {
        if (hasAudio && askSoundServer(canSound))
            media.setAudioOutput(sound = new QAudioOutput(this));
    });
    standstill.setSingleShot(true);
    standstill.setInterval(longestStandstill);
    connect(&media, &QMediaPlayer::positionChanged, &standstill, qOverload<>(&QTimer::start));
    connect(&standstill, &QTimer::timeout, this, &FilmProcess::leaveSound);
    connect(&media, &QMediaPlayer::errorOccurred, this, [&program] { program.send(FilmReport::NoFilm); });
    connect(&media, &QMediaPlayer::mediaStatusChanged, this, &FilmProcess::tell);
}

void FilmProcess::play()
{
    constexpr bool isNewPlayer = QT_VERSION >= QT_VERSION_CHECK(6, 5, 0);
    if (isNewPlayer && media.playbackState() == QMediaPlayer::StoppedState)
        media.setAudioOutput(openSound());
    if (isNewPlayer || media.playbackState() == QMediaPlayer::PlayingState)
        return media.play();
    // Older versions of the player go by the clock of the output that came first. That of the pictures is
    // slow, and that of the sound leaps when it goes on after a pause. So both begin anew, the sound first.
    if (media.playbackState() == QMediaPlayer::PausedState && !canGoToPlaces()) {
        if (media.audioOutput() && openSound())
            emit sound->deviceChanged(); // the player opens it anew, and its clock with it
        else
            media.setAudioOutput(nullptr);
        return media.play();
    }
    media.setVideoOutput(nullptr);
    playWithNewSound();
}

/// Older versions of the player know no length of .mkv and .webm films, and go to their first picture
/// instead.
bool FilmProcess::canGoToPlaces() const
{
    return media.duration() > 0;
}

/// None where nothing can be heard.
QAudioOutput *FilmProcess::openSound()
{
    if (!sound || !askSoundServer(canSound))
        return nullptr;
    sound->setDevice(QMediaDevices::defaultAudioOutput()); // the last one may be gone
    return sound;
}

/// The pictures would wait for a sound that has ended before them, or whose server is gone.
void FilmProcess::leaveSound()
{
    if (!media.audioOutput() || media.playbackState() != QMediaPlayer::PlayingState)
        return;
    const auto answers = [] {
        canSound();
        return true;
    };
    if (!askSoundServer(answers))
        return; // whoever takes the sound from the player would wait for its server too
    if (!canGoToPlaces())
        return media.setAudioOutput(nullptr);
    media.pause();
    playWithNewSound(); // it comes second now, and is there when the film is rewound
}

void FilmProcess::playWithNewSound()
{
    const qint64 position = media.mediaStatus() == QMediaPlayer::EndOfMedia ? 0 : media.position();
    media.setAudioOutput(nullptr);
    media.setAudioOutput(openSound());
    media.setVideoOutput(&sink);
    media.setPosition(position);
    media.play();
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
        return play();
    case FilmOrder::Pause:
        return media.pause();
    case FilmOrder::PauseOrGoOn:
        if (media.playbackState() == QMediaPlayer::PlayingState)
            media.pause();
        else if (media.playbackState() == QMediaPlayer::PausedState)
            play();
        return;
    case FilmOrder::Stop:
        newest = {};
        return media.stop();
    case FilmOrder::Rewind:
        return goTo(0);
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
    turn = turnOf(file);
    file.seek(0);
    media.setSourceDevice(&file);
    program.send(FilmReport::Opened);
}

void FilmProcess::pauseAt(qint64 position)
{
    media.pause();
    goTo(std::max<qint64>(0, std::min(position, media.duration() - oneFrame)));
}

/// Where the film can only go to its first picture, a sound that has ended before the others begins anew too.
void FilmProcess::goTo(qint64 position)
{
    if (canGoToPlaces() || !sound)
        return media.setPosition(position);
    const bool plays = media.playbackState() == QMediaPlayer::PlayingState;
    media.pause(); // the pictures would stand still for good
    if (!media.audioOutput())
        media.setAudioOutput(openSound());
    media.setPosition(position);
    if (plays)
        play();
}

void FilmProcess::givePicture()
{
    if (!wantedIn || !newest.isValid())
        return;
    QImage picture = filmPicture(std::exchange(newest, {}), turn);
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
