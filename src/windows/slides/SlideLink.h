#pragma once

#include "network/LineBatches.h"
#include "slides/SlidePage.h"

class SlideDisplay;

/// Slides travel line by line; "$set$" ends a page, and all displays draw it.
class SlideLink
{
public:
    explicit SlideLink(SlideDisplay &display);

    /// To all members. A page of which a line is too long stays here, and the operator is told.
    void send(const SlidePage &page);

private:
    void receive(const QString &line, const QString &sender);

    SlideDisplay &display;
    /// Several PCs may send at once. What arrives never changes a page that somebody edits here.
    LineBatches batches;
};
