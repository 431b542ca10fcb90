#pragma once

#include <QAbstractNativeEventFilter>
#include <QtGui/qwindowdefs.h>

#include <functional>

/// The desktop offers the keys to windows that choose by themselves whether they take them. Qt lets every
/// such offer pass. Nor does it say when another program has got them.
class KeyOffers : public QAbstractNativeEventFilter
{
public:
    /// "heirOf" is asked who takes the keys in place of the window that was offered them, and names none (0)
    /// where they shall stay. "hasThem" is told who has got them, in whatever program.
    KeyOffers(std::function<WId(WId offered)> heirOf, std::function<void(WId window)> hasThem);

protected:
    bool nativeEventFilter(const QByteArray &system, void *message, qintptr *result) override;

private:
    std::function<WId(WId offered)> heirOf;
    std::function<void(WId window)> hasThem;
};
