#pragma once

#include "slides/SlidePage.h"

#include <QAudioOutput>
#include <QImage>
#include <QMediaPlayer>
#include <QTimer>
#include <QVideoSink>

#include <memory>

class QPainter;

/// The buttons beneath a film.
enum class FilmButton { Play, Pause, Stop, Next, Previous, Step, Back };

/// The film of a slide page. It plays on over the pages that follow, until one of them stops it.
class SlideFilm : public QObject
{
    Q_OBJECT

public:
    SlideFilm();

    /// Does what the page says about films. False when a side of its place is no number. A page that is shown
    /// again, because somebody edits it, doesn't pause or rewind the film once more.
    bool follow(const SlideFields<PageField> &page, bool again = false);
    /// The operator tries the film; the page says the same as before.
    void press(FilmButton button);
    void close();

    void draw(QPainter &painter) const;

    /// Nobody sees it now. It plays on, but no pictures are made.
    bool isCovered = false;

signals:
    /// Another picture stands at its place, or none any more.
    void pictureChanged();

private:
    void open(const QString &name);
    void load();
    void fail();
    void act(const QString &wanted);
    void run();
    void take(const QVideoFrame &frame);
    QRect frame() const;

    /// Made for the first film: most PCs never show one.
    struct Player
    {
        QMediaPlayer media;
        QVideoSink sink;
        QAudioOutput sound;
    };
    std::unique_ptr<Player> player;
    QTimer opening;
    QString LastMovieFile;
    QString action;  ///< the last one
    QRect MovieRect; ///< without a width or a height it takes the film's own
    QSize ownSize;
    QImage picture;
    bool isConverting = false;
    bool isShown = false;
    /// "…枠のみ表示": a box with the film's name stands for it.
    bool isBox = false;
};
