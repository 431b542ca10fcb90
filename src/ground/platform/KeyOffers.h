#pragma once

#include <QAbstractNativeEventFilter>
#include <QtGui/qwindowdefs.h>

#include <functional>

/// The desktop offers the keys to windows that choose by themselves whether they take them. Qt lets every
/// such offer pass.
class KeyOffers : public QAbstractNativeEventFilter
{
public:
    /// "heirOf" is asked who takes the keys in place of the window that was offered them, and names none (0)
    /// where they shall stay.
    explicit KeyOffers(std::function<WId(WId offered)> heirOf);

protected:
    bool nativeEventFilter(const QByteArray &system, void *message, qintptr *result) override;

private:
    std::function<WId(WId offered)> heirOf;
};
