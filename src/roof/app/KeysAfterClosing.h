#pragma once

#include "platform/KeyOffers.h"

#include <QObject>
#include <QPointer>
#include <QWindow>

/// Whoever closes a window goes on in the one that the desktop chooses. Some desktops offer the keys to a
/// window that takes none, or give them to a notice that nobody has gone to: then she goes on typing
/// captions.
class KeysAfterClosing : public QObject
{
public:
    explicit KeysAfterClosing(QObject *parent);

private:
    void follow(QWindow *now);
    bool wasClosed() const;

    QPointer<QWindow> withKeys; ///< the last one of this program that had them
    bool elsewhere = false;     ///< another program has had them since
    KeyOffers offers;
};
