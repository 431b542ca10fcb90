#include "controls/RestAfterClick.h"

#include <QAbstractButton>
#include <QApplication>
#include <QComboBox>
#include <QKeyEvent>

#include <algorithm>

namespace {

constexpr char rests[] = "restsAfterClick"; ///< says a control that was clicked, until Tab comes to it

} // namespace

RestAfterClick::RestAfterClick()
{
    qApp->installEventFilter(this);
}

bool RestAfterClick::eventFilter(QObject *watched, QEvent *event)
{
    if (!watched->isWidgetType())
        return false;
    auto *widget = static_cast<QWidget *>(watched);
    const auto isTab = [event] {
        const Qt::FocusReason reason = static_cast<QFocusEvent *>(event)->reason();
        return reason == Qt::TabFocusReason || reason == Qt::BacktabFocusReason;
    };
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        if ((qobject_cast<QAbstractButton *>(widget) || qobject_cast<QComboBox *>(widget)) && pageOf(*widget))
            widget->setProperty(rests, true);
        return false;
    case QEvent::FocusIn:
        if (isTab())
            widget->setProperty(rests, {});
        return false;
    case QEvent::FocusOut:
        // One that goes when it was clicked hands the keys to the next, as Tab does. Nobody has chosen that.
        if (isTab() && widget->property(rests).toBool() && (widget->isHidden() || !widget->isEnabled()))
            QMetaObject::invokeMethod(pageOf(*widget), qOverload<>(&QWidget::setFocus), Qt::QueuedConnection);
        return false;
    case QEvent::KeyPress: {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (!widget->property(rests).toBool() || key == Qt::Key_Tab || key == Qt::Key_Backtab)
            return false;
        event->ignore(); // the page gets it
        return true;
    }
    default:
        return false;
    }
}

QWidget *RestAfterClick::pageOf(const QWidget &control) const
{
    const auto page = std::find_if(pages.begin(), pages.end(),
                                   [&control](const QWidget *page) { return page->isAncestorOf(&control); });
    return page == pages.end() ? nullptr : *page;
}
