#pragma once

#include "slides/ScriptText.h"
#include "slides/TextPages.h"

#include <array>

// A script becomes slides, or subtitles for a film.

/// What the slides of a script look like.
struct ScriptFormats
{
    SlideDefaults defaults;

    /// A line that ends with ",3" looks like the third of them.
    struct Symbol
    {
        QString colour;
        QString fontSize;
    };
    static constexpr int symbolCount = 8;
    std::array<Symbol, symbolCount> symbols = {};

    /// Text behind a reading goes on below it, in columns, and not to its right.
    bool joinsBelow = false;
    /// The titles of the slides show no readings.
    bool plainTitles = false;
};

/// Nothing when text stands before the first page.
std::optional<QList<SlidePage>> slidesFromScript(const ScriptText &script, const ScriptFormats &formats);
/// A page alone. Without text it is an empty slide.
SlidePage slideFromPage(const SlidePage &page, const ScriptFormats &formats);

struct Subtitles
{
    QStringList lines;
    /// So many pages had no time: they come a second after the page before.
    int untimedPages = 0;
};

/// A SAMI file, as players of films read it.
Subtitles subtitlesFromScript(const ScriptText &script);
