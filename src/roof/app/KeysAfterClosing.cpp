#include "app/KeysAfterClosing.h"

#include "main/Unit1.h"
#include "options/Msg_box.h"

#include <QApplication>
#include <QWindow>

using namespace std::chrono_literals;

KeysAfterClosing::KeysAfterClosing(QObject *parent)
    : QObject(parent), offers([this](WId offered) -> WId {
          const QWidget *window = QWidget::find(offered);
          const bool takesNone = window && window->windowFlags().testFlag(Qt::WindowDoesNotAcceptFocus);
          if (!takesNone || !desktopIsChoosing() || !orvo2e->isVisible())
              return 0;
          orvo2e->activateWindow(); // else KDE would still wait for the other window to take them
          return orvo2e->winId();
      })
{
    connect(qApp, &QApplication::focusWindowChanged, F_msg_box, [this](QWindow *now) { follow(now); });
}

void KeysAfterClosing::follow(QWindow *now)
{
    if (!now) // the keys are in another program, or still on their way
        return;
    if (now == F_msg_box->windowHandle() && desktopIsChoosing())
        orvo2e->activateWindow();
    disconnect(closing);
    closing = connect(now, &QWindow::visibleChanged, this, [this] { choice.setRemainingTime(2s); });
    choice = {};
}

bool KeysAfterClosing::desktopIsChoosing() const
{
    return !choice.hasExpired();
}
