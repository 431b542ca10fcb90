#pragma once

#include <QString>

/// Where a caption came in, so that it is not sent back there.
enum class CaptionSource { own, lan, callBridge, internetBridge };

/// One caption on its way from an operator to the display.
struct Caption
{
    QString text; ///< an empty one begins a new line
    /// The slot of the member who wrote it, 1 to 8. 0 is the own operator, and whoever is no member.
    int writer = 0;
    CaptionSource source = CaptionSource::own;
};

struct TakenBack
{
    QString caption; ///< empty when the caption had only begun a new line, or ended one
    int bytes = 0;   ///< what left the display, line breaks included
};

/// A line in which captions run on has no more bytes.
inline constexpr int longestLine = 4000;

/// So many captions in a row can be taken back.
inline constexpr size_t undoDepth = 5;
