#include "platform/KeyOffers.h"

#include <QGuiApplication>

#ifdef Q_OS_LINUX
#include <X11/Xatom.h>
#include <X11/Xlib.h>
#include <xcb/xproto.h>

namespace {

/// None (0) while the desktop is changing it.
WId activeWindow(Display *display, Atom property)
{
    Atom type = None;
    int format = 0;
    unsigned long count = 0, rest = 0;
    unsigned char *value = nullptr;
    XGetWindowProperty(display, DefaultRootWindow(display), property, 0, 1, False, XA_WINDOW, &type, &format,
                       &count, &rest, &value);
    const WId window = count == 1 ? *reinterpret_cast<Window *>(value) : None;
    XFree(value);
    return window;
}

} // namespace
#endif

KeyOffers::KeyOffers(std::function<WId(WId offered)> heirOf, std::function<void(WId window)> hasThem)
    : heirOf(std::move(heirOf)), hasThem(std::move(hasThem))
{
    QCoreApplication::instance()->installNativeEventFilter(this);
}

bool KeyOffers::nativeEventFilter([[maybe_unused]] const QByteArray &system, [[maybe_unused]] void *message,
                                  qintptr * /*result*/)
{
#ifdef Q_OS_LINUX
    if (system != "xcb_generic_event_t")
        return false;
    constexpr int wasSent = 0x80; // by another program
    const auto kind = static_cast<const xcb_generic_event_t *>(message)->response_type;
    if (kind != XCB_PROPERTY_NOTIFY && kind != (XCB_CLIENT_MESSAGE | wasSent))
        return false;
    Display *display = qGuiApp->nativeInterface<QNativeInterface::QX11Application>()->display();
    if (kind == XCB_PROPERTY_NOTIFY) {
        const Atom changed = static_cast<const xcb_property_notify_event_t *>(message)->atom;
        if (changed == XInternAtom(display, "_NET_ACTIVE_WINDOW", False))
            hasThem(activeWindow(display, changed));
        return false;
    }
    const auto &event = *static_cast<const xcb_client_message_event_t *>(message);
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
