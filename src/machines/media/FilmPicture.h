#pragma once

#include <QImage>

class QVideoFrame;

/// The picture of a film, made without a graphics card: some PCs have none, and others would need a window
/// for it.
QImage filmPicture(QVideoFrame frame);
