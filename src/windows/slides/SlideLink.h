#pragma once

#include "network/LineBatches.h"
#include "slides/SlidePage.h"

class SlideDisplay;

/// A window that sends slides: how long its datagrams may be, and how the notice of a failure calls it.
struct SlideSender
{
    qsizetype longestDatagram;
    const char *failureTag;
};
inline constexpr SlideSender slidePreRoll{1500, "slide_mae_qb1"};
inline constexpr SlideSender sendingWindow{1000, "slide_mae1"};

/// Slides travel line by line; "$set$" ends a page, and all displays draw it.
class SlideLink
{
public:
    explicit SlideLink(SlideDisplay &display);

    /// To all members. A page of which a line is too long stays here, and the operator is told.
    void send(const SlidePage &page, const SlideSender &from = slidePreRoll);

private:
    void receive(const QString &line, const QString &sender);

    SlideDisplay &display;
    /// Several PCs may send at once. What arrives never changes a page that somebody edits here.
    LineBatches batches;
};
