#pragma once

#include "slides/SlidePage.h"

#include <QHash>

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
    QHash<QString, SlidePage> arriving;
};
