#pragma once

#include "media/FilmPlayer.h"
#include "slides/SlidePage.h"

#include <QRect>

class QPainter;

/// The film of a slide page. It plays on over the pages that follow, until one of them stops it.
class SlideFilm : public QObject
{
    Q_OBJECT

public:
    SlideFilm();

    /// Does what the page says about films. False when a side of its place is no number. A page that is shown
    /// again, because somebody edits it, doesn't pause or rewind the film once more.
    bool follow(const SlidePage &slide, bool again = false);
    /// The operator tries the film; the page says the same as before.
    void press(FilmOrder button);
    void close();

    void draw(QPainter &painter) const;

    /// While something else stands on the display, it plays on unseen, and then until a page speaks of it.
    /// With subtitles, the next one brings it back.
    void setCovered(bool covered);

signals:
    /// Another picture stands at its place, or none any more.
    void pictureChanged();

private:
    void open(const QString &name);
    bool takePlace(const SlideFields<PageField> &page);
    void fail(const QString &notice);
    void act(const QString &wanted, bool onlyBox);
    void setShown(bool shown);
    QRect frame() const;

    FilmPlayer player;
    QString LastMovieFile;
    QString action;  ///< the last one
    QRect MovieRect; ///< without a width or a height it takes the film's own
    QSize ownSize;
    bool isCovered = false;
    bool hasSubtitles = false; ///< pages that don't speak of it were shown with it
    bool isShown = false;
    /// "…枠のみ表示": a box with the film's name stands for it.
    bool isBox = false;
};
