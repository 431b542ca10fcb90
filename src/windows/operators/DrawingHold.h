#pragma once

#include <QTimer>

/// Keeps the captions still while somebody draws on them or explains the drawing. It ends with the pair, and
/// when nothing is heard of the pen: the PC that began it may be gone, and nobody sits at the hall's display.
class DrawingHold : public QObject
{
    Q_OBJECT

public:
    DrawingHold();

    /// All captions are shown at once, so that both partners draw on the same picture.
    void begin();
    /// The pen has moved, or is still there.
    void prolong();
    void end();

    /// Runs while the captions are held.
    QTimer penRests;
    /// Runs while the operator here holds them: it is time to tell that the pen is still there.
    QTimer penStays;
};
