#include "platform/KeyRepeats.h"

#include <QCoreApplication>
#include <QKeyEvent>

#ifdef Q_OS_LINUX
#include <xcb/xproto.h>

/// A mark has to come through the input method, which hands keys on later and without their time. The key
/// takes it along among the buttons that are held: this one is the wheel, which nobody can hold.
static constexpr quint16 repeatMark = XCB_KEY_BUT_MASK_BUTTON_5;
#else
static constexpr quint16 repeatMark = 0;
#endif

KeyRepeats::KeyRepeats()
{
    QCoreApplication::instance()->installNativeEventFilter(this);
}

bool KeyRepeats::isRepeat(const QKeyEvent &press)
{
    return press.isAutoRepeat() || (press.nativeModifiers() & repeatMark) != 0;
}

bool KeyRepeats::nativeEventFilter([[maybe_unused]] const QByteArray &system, [[maybe_unused]] void *message,
                                   qintptr * /*result*/)
{
#ifdef Q_OS_LINUX
    if (system != "xcb_generic_event_t")
        return false;
    auto &key = *static_cast<xcb_key_press_event_t *>(message); // all events begin with their type
    if (key.response_type == XCB_KEY_RELEASE) {
        releasedKey = key.detail;
        releasedAt = key.time;
    } else if (key.response_type == XCB_KEY_PRESS && key.detail == releasedKey && key.time == releasedAt) {
        key.state |= repeatMark;
    }
#endif
    return false;
}
