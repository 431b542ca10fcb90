#include "app/KeysAfterClosing.h"

#include "main/Unit1.h"
#include "options/Msg_box.h"

#include <QApplication>

KeysAfterClosing::KeysAfterClosing(QObject *parent)
    : QObject(parent),
      offers(
          [this](WId offered) -> WId {
              const QWidget *window = QWidget::find(offered);
              const bool takesNone = window && window->windowFlags().testFlag(Qt::WindowDoesNotAcceptFocus);
              if (!takesNone || !wasClosed() || !orvo2e->isVisible())
                  return 0;
              orvo2e->activateWindow(); // else KDE would still wait for the other window to take them
              return orvo2e->winId();
          },
          [this](WId window) { elsewhere |= window && !QWidget::find(window); })
{
    connect(qApp, &QApplication::focusWindowChanged, F_msg_box, [this](QWindow *now) { follow(now); });
}

void KeysAfterClosing::follow(QWindow *now)
{
    if (!now) // they are in another program, or still on their way
        return;
    if (now == F_msg_box->windowHandle() && wasClosed())
        orvo2e->activateWindow();
    withKeys = now;
    elsewhere = false;
}

bool KeysAfterClosing::wasClosed() const
{
    return !elsewhere && (!withKeys || !withKeys->isVisible());
}
