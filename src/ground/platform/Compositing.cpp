#include "platform/Compositing.h"

#include <QGuiApplication>

#ifdef Q_OS_LINUX
#include <X11/Xlib.h>
#endif

bool desktopMixesWindows()
{
#ifdef Q_OS_LINUX
    // Qt 6.4 crashes when a platform without an X11 display ("offscreen") is asked for one.
    if (QGuiApplication::platformName() == u"xcb") {
        // Whoever mixes the windows of a screen owns this.
        Display *display = qGuiApp->nativeInterface<QNativeInterface::QX11Application>()->display();
        const QByteArray name = "_NET_WM_CM_S" + QByteArray::number(DefaultScreen(display));
        return XGetSelectionOwner(display, XInternAtom(display, name, False)) != None;
    }
#endif
    return true;
}
