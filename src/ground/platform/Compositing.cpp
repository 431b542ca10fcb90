#include "platform/Compositing.h"

#include <QGuiApplication>

#ifdef Q_OS_LINUX
#include <X11/Xlib.h>
#endif

bool desktopMixesWindows()
{
#ifdef Q_OS_LINUX
    if (const auto *x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>()) {
        // Whoever mixes the windows of a screen owns this.
        Display *display = x11->display();
        const QByteArray name = "_NET_WM_CM_S" + QByteArray::number(DefaultScreen(display));
        return XGetSelectionOwner(display, XInternAtom(display, name, False)) != None;
    }
#endif
    return true;
}
