#include "app/KeysAfterClosing.h"

#include "main/Unit1.h"
#include "options/Msg_box.h"

#include <QApplication>

KeysAfterClosing::KeysAfterClosing(QObject *parent)
    : QObject(parent), offers([this](WId offered) -> WId {
          const QWidget *window = QWidget::find(offered);
          const bool takesNone = window && window->windowFlags().testFlag(Qt::WindowDoesNotAcceptFocus);
          return takesNone && wasClosed() && orvo2e->isVisible() ? orvo2e->winId() : 0;
      })
{
    connect(qApp, &QApplication::focusWindowChanged, F_msg_box, [this](QWindow *now) { follow(now); });
}

void KeysAfterClosing::follow(QWindow *now)
{
    if (now && now == F_msg_box->windowHandle() && wasClosed())
        orvo2e->activateWindow();
    if (now)
        withKeys = now;
}

bool KeysAfterClosing::wasClosed() const
{
    return !withKeys || !withKeys->isVisible();
}
