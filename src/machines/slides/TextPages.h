#pragma once

#include "slides/SlideDefaults.h"

// Texts that people write by hand become slides: what a text doesn't say, the defaults do.

struct TextLine
{
    enum class Place { NewLine, Ruby, ToTheRight, Below };

    QString text;
    /// The first line of a page always stands where the defaults want it.
    Place place = Place::NewLine;
    // Empty: the default's. Readings that stand beside another line keep their size.
    QString colour = {};
    QString fontSize = {};
};

struct TextPage
{
    QString title;
    QString time;
    QList<TextLine> lines;
};

/// A page without lines makes no slide.
QList<SlidePage> slidesFrom(const QList<TextPage> &pages, const SlideDefaults &defaults, int firstNumber = 1);

/// A text as the first field of a slide's line: it must not look like anything else, and every PC can show
/// it.
QString asLineText(const QString &text);

/// Of "text,ルビ,colour". Commas that part nothing of the kind are the text's own.
TextLine textLineFrom(const QString &line);

/// Of lines "text,ルビ,colour" between separators "/,time". Nothing when the first line is no separator.
std::optional<QList<SlidePage>> slidesFromText(const QStringList &lines, const SlideDefaults &defaults,
                                               bool takesColours);
/// The other way round. Titles, places and pictures are lost.
QStringList textFromSlides(const QList<SlidePage> &pages, const QString &separator);

/// One page for each line "time,[who],text" of a record of captions.
QList<SlidePage> slidesFromRecord(const QStringList &lines, const SlideDefaults &defaults);

/// A page's time with all its zeros: "1:2:3:4" becomes "01:02:03:004". Zeros when it is none.
QString NormalizeTimeText(const QString &text);
