#pragma once

#include <QAbstractNativeEventFilter>

class QKeyEvent;

/// X11 repeats a held key by letting it go and pressing it in the same millisecond. Qt notices that only when
/// both have arrived by the time it looks, on a busy PC hardly ever. While this exists, no repeat is missed.
class KeyRepeats : public QAbstractNativeEventFilter
{
public:
    KeyRepeats();

    /// The key was not pressed again: it is still held down.
    static bool isRepeat(const QKeyEvent &press);

    bool nativeEventFilter(const QByteArray &system, void *message, qintptr *result) override;

private:
    quint8 releasedKey = 0;
    quint32 releasedAt = 0;
};
