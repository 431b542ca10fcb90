#include "slides/SlideFilm.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "slides/FilmPicture.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"

#include <QFileInfo>
#include <QPainter>
#include <QVideoFrame>
#include <QtConcurrent>

#include <algorithm>

namespace {

using enum PageField;

constexpr int farthest = 10000; ///< pixels; no display reaches so far
/// The first film takes a while to open; the page doesn't wait for it.
constexpr int timeToShowPage = 50; // ms

/// "作成・修正"
bool isBeingEdited()
{
    return F_slide_mae_qb->TabSheet1->isVisible();
}

bool showsBoxes()
{
    const bool editorWantsFrames = F_slide_editer->isVisible() && F_slide_editer->CheckBox6->isChecked();
    // "動画の再生指示の時、枠のみ表示"
    return isBeingEdited() || F_slide_mae_qb->CheckBox6->isChecked() || editorWantsFrames;
}

} // namespace

SlideFilm::SlideFilm()
{
    // Qt's usual backend ends the program where its plug-ins are missing. This one brings all it needs.
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND"))
        qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    opening.setSingleShot(true);
    opening.setInterval(timeToShowPage);
    connect(&opening, &QTimer::timeout, this, &SlideFilm::load);
}

bool SlideFilm::follow(const SlideFields<PageField> &page, bool again)
{
    const QString name = page[MovieFile];
    if (!name.isEmpty() && name != LastMovieFile)
        open(name);
    if (LastMovieFile.isEmpty())
        return true;

    int left = MovieRect.left(), top = MovieRect.top();
    int width = MovieRect.width(), height = MovieRect.height();
    for (const auto &[field, side] : {std::pair(MovieLeft, &left), std::pair(MovieTop, &top),
                                      std::pair(MovieWidth, &width), std::pair(MovieHeight, &height)}) {
        bool isNumber = true;
        if (const QString text = page[field]; !text.isEmpty())
            *side =
                std::clamp(text.toInt(&isNumber), side == &left || side == &top ? -farthest : 0, farthest);
        if (!isNumber)
            return false;
    }
    MovieRect = QRect(left, top, width, height);
    if (!again && player && player->media.mediaStatus() == QMediaPlayer::EndOfMedia)
        act(QStringLiteral("stop")); // its last picture would cover this page
    if (!again || page[MovieAction] != action)
        act(page[MovieAction]);
    return true;
}

void SlideFilm::open(const QString &name)
{
    close();
    const QFileInfo file(fileInProgramFolder(name));
    if (!file.isFile()) {
        if (isBeingEdited())
            AddMessageLog(QStringLiteral("動画ファイルが見つかりません。\n"
                                         "動画ファイルは、Varnelと同じフォルダーにある必要があります。\n"
                                         "この警告文が出るは、「作成・修正」ページだけです。\n"
                                         "表示の時は、動画ファイルが無くても単に表示しないだけです。"));
        return;
    }
    LastMovieFile = name;
    opening.start();
}

void SlideFilm::load()
{
    player = std::make_unique<Player>();
    player->media.setVideoOutput(&player->sink);
    player->media.setAudioOutput(&player->sound);
    connect(&player->sink, &QVideoSink::videoFrameChanged, this, &SlideFilm::take);
    connect(&player->media, &QMediaPlayer::errorOccurred, this, &SlideFilm::fail, Qt::QueuedConnection);
    player->media.setSource(QUrl::fromLocalFile(fileInProgramFolder(LastMovieFile)));
    run();
}

void SlideFilm::fail()
{
    if (LastMovieFile.isEmpty())
        return;
    close();
    AddMessageLog(QStringLiteral("動画ではないファイルを\n再生しようとしました。"));
}

void SlideFilm::close()
{
    opening.stop();
    player.reset();
    action.clear();
    LastMovieFile.clear();
    picture = {};
    ownSize = {};
    if (std::exchange(isShown, false))
        emit pictureChanged();
}

void SlideFilm::act(const QString &wanted)
{
    if (wanted.isEmpty())
        return;
    action = wanted;
    if (action == u"play") {
        isShown = true;
        isBox = showsBoxes();
    } else if (action == u"stop") {
        isShown = false;
        picture = {};
    }
    if (player)
        run();
}

void SlideFilm::run()
{
    QMediaPlayer &media = player->media;
    if (action == u"stop")
        media.stop();
    else if (action == u"prev")
        media.setPosition(0);
    else if (action == u"pause" && media.playbackState() == QMediaPlayer::PlayingState)
        media.pause();
    else if ((action == u"play" && !isBox) ||
             (action == u"pause" && media.playbackState() == QMediaPlayer::PausedState))
        media.play();
}

void SlideFilm::press(FilmButton button)
{
    if (!player)
        return;
    constexpr qint64 oneFrame = 40; // ms
    QMediaPlayer &media = player->media;
    const auto goTo = [&media](qint64 position) {
        media.pause();
        media.setPosition(std::max<qint64>(0, std::min(position, media.duration() - oneFrame)));
    };
    isShown = true;
    isBox = false;
    switch (button) {
    case FilmButton::Play:
        media.play();
        break;
    case FilmButton::Pause:
        media.pause();
        break;
    case FilmButton::Stop:
        media.stop();
        break;
    case FilmButton::Next:
        goTo(media.duration());
        break;
    case FilmButton::Previous:
        goTo(0);
        break;
    case FilmButton::Step:
        goTo(media.position() + oneFrame);
        break;
    case FilmButton::Back:
        goTo(media.position() - oneFrame);
        break;
    }
    emit pictureChanged();
}

QRect SlideFilm::frame() const
{
    return {MovieRect.topLeft(), QSize(MovieRect.width() > 0 ? MovieRect.width() : ownSize.width(),
                                       MovieRect.height() > 0 ? MovieRect.height() : ownSize.height())};
}

/// Captions must not wait for a film: another thread makes the picture, and what comes meanwhile is left out.
void SlideFilm::take(const QVideoFrame &film)
{
    if (!isShown || isCovered || !film.isValid() || std::exchange(isConverting, true))
        return;
    ownSize = film.size();
    QtConcurrent::run(filmPicture, film).then(this, [this](const QImage &image) {
        isConverting = false;
        if (!isShown || image.isNull())
            return;
        picture = image;
        emit pictureChanged();
    });
}

void SlideFilm::draw(QPainter &painter) const
{
    if (!isShown)
        return;
    if (!isBox) {
        if (!picture.isNull())
            painter.drawImage(frame(), picture);
        return;
    }
    QRect box = frame();
    QFont font = painter.font();
    font.setPixelSize(21);
    painter.setFont(font);
    if (box.isEmpty()) // nobody knows yet how large the film is
        box.setSize({320, 240});
    painter.setPen(Qt::red);
    painter.setBrush(Qt::white);
    painter.drawRect(box);
    painter.setPen(Qt::black);
    painter.drawText(box, Qt::AlignCenter, QFileInfo(LastMovieFile).fileName());
}
