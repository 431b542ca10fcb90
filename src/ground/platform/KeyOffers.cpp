#include "platform/KeyOffers.h"

#include <QGuiApplication>

#ifdef Q_OS_LINUX
#include <X11/Xlib.h>
#include <xcb/xproto.h>
#endif

KeyOffers::KeyOffers(std::function<WId(WId offered)> heirOf) : heirOf(std::move(heirOf))
{
    QCoreApplication::instance()->installNativeEventFilter(this);
}

bool KeyOffers::nativeEventFilter([[maybe_unused]] const QByteArray &system, [[maybe_unused]] void *message,
                                  qintptr * /*result*/)
{
#ifdef Q_OS_LINUX
    constexpr int wasSent = 0x80; // by another program
    const auto &event = *static_cast<const xcb_client_message_event_t *>(message);
    if (system != "xcb_generic_event_t" || event.response_type != (XCB_CLIENT_MESSAGE | wasSent))
        return false;
    Display *display = qGuiApp->nativeInterface<QNativeInterface::QX11Application>()->display();
    const auto [what, when] = std::pair(event.data.data32[0], event.data.data32[1]);
    if (event.type != XInternAtom(display, "WM_PROTOCOLS", False) ||
        what != XInternAtom(display, "WM_TAKE_FOCUS", False))
        return false;
    if (const WId heir = heirOf(event.window)) {
        XSetInputFocus(display, heir, RevertToParent, when);
        XFlush(display);
    }
#endif
    return false;
}
