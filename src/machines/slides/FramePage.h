#pragma once

#include "slides/SlidePage.h"

#include <array>

// Tables of results: texts in thirty frames over a picture. They are slides, always of as many lines.

inline constexpr int frameCount = 30;

/// Texts as boxes and files hold them. Where a place or a look is empty, that of the page before goes on.
struct FramePage
{
    struct Frame
    {
        QString text;
        QString x, y;
        QString fontSize; ///< in points

        bool operator==(const Frame &) const = default;
    };

    QString title;
    QString background;               ///< a picture file
    QString left, top, width, height; ///< of the display
    QString colour, fontName;         ///< of all frames
    std::array<Frame, frameCount> frames;

    bool operator==(const FramePage &) const = default;
};

SlidePage slideFrom(const FramePage &page);
FramePage framesFrom(const SlidePage &page);
/// Other PCs send tables like any slide, but each of their texts has a place and a size of its own.
bool isFramePage(const SlidePage &page);

/// A file of such pages is cut by their length, whatever stands there. Lines after the last whole page are
/// kept.
struct FrameFile
{
    explicit FrameFile(const QStringList &lines);

    QList<SlidePage> pages;
    QStringList rest;
};

/// A caption that fills a frame begins with the frame's key: "1" to "9", then "a" to "u". Frames count from
/// 0.
QChar frameKey(int frame);

struct FramedText
{
    int frame; ///< -1 for the key "0": no frame shows it
    QString text;
};
/// A caption without a key goes into the last frame.
FramedText framedTextFrom(const QString &caption);
