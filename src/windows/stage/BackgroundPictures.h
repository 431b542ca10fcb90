#pragma once

#include <QImage>

// Two pictures are ready to stand behind the captions; the right mouse button changes between them.

/// Shows the picture as the first or second one, under its name.
void setBackgroundPicture(int which, const QImage &picture, const QString &name);
/// Nothing but the background colour.
void clearBackgroundPicture(int which);
