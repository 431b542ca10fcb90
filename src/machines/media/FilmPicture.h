#pragma once

#include <QImage>

class QVideoFrame;

/// The picture of a film, made without a graphics card: some PCs have none, and others would need a window
/// for it. It is turned by as many degrees as its film asks for.
QImage filmPicture(QVideoFrame frame, int turn);
