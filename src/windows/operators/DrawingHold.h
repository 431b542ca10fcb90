#pragma once

#include <QTimer>

/// Keeps the captions still while somebody draws on them, and no longer: it ends with the pair, and when the
/// pen rests. The PC that began it may be gone, and nobody sits at the hall's display.
class DrawingHold : public QObject
{
    Q_OBJECT

public:
    DrawingHold();

    /// All captions are shown at once, so that both partners draw on the same picture.
    void begin();
    /// The pen has moved.
    void prolong();
    void end();

    /// Runs while the captions are held.
    QTimer penRests;
};
