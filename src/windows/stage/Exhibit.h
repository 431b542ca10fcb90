#pragma once

#include <QImage>

/// Something that can stand before the audience: the captions, a slide, a page. stage/Screen shows one at a
/// time.
class Exhibit
{
public:
    virtual ~Exhibit() = default;

    /// Draws the whole picture, whose size is the screen's. Its devicePixelRatio() says how sharp it is.
    virtual void draw(QImage &picture) = 0;
    /// More pictures follow by themselves.
    virtual bool isMoving() const { return false; }
    /// What can be read in the picture, for Braille displays and screen readers.
    virtual QString text() const { return {}; }
};
