#pragma once

#include "platform/KeyOffers.h"

#include <QDeadlineTimer>
#include <QObject>

class QWindow;

/// Whoever closes a window goes on in the one that the desktop chooses. Some desktops offer the keys to a
/// window that takes none, or give them to a notice that nobody has gone to: then she goes on typing
/// captions.
class KeysAfterClosing : public QObject
{
public:
    explicit KeysAfterClosing(QObject *parent);

private:
    void follow(QWindow *now);
    bool desktopIsChoosing() const;

    QMetaObject::Connection closing;                ///< of the window that has the keys
    QDeadlineTimer choice{QDeadlineTimer::Forever}; ///< at first nobody has them
    KeyOffers offers;
};
