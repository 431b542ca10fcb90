#include "controls/RestAfterClick.h"

#include <QAbstractButton>
#include <QApplication>
#include <QComboBox>
#include <QKeyEvent>

#include <algorithm>

RestAfterClick::RestAfterClick()
{
    qApp->installEventFilter(this);
}

bool RestAfterClick::eventFilter(QObject *watched, QEvent *event)
{
    if (!watched->isWidgetType())
        return false;
    auto *widget = static_cast<QWidget *>(watched);
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        if ((qobject_cast<QAbstractButton *>(widget) || qobject_cast<QComboBox *>(widget)) && pageOf(*widget))
            clicked = widget;
        return false;
    case QEvent::FocusIn:
        if (clicked && clicked->window() == widget->window()) // not in a dialog that the click has opened
            come(static_cast<QFocusEvent *>(event)->reason());
        return false;
    case QEvent::KeyPress: {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (widget != clicked || key == Qt::Key_Tab || key == Qt::Key_Backtab)
            return false;
        event->ignore(); // the page gets it
        return true;
    }
    default:
        return false;
    }
}

void RestAfterClick::come(Qt::FocusReason reason)
{
    if (reason != Qt::TabFocusReason && reason != Qt::BacktabFocusReason)
        return;
    // One that goes when it was clicked hands the keys to the next, as Tab does; but nobody has chosen that.
    if (clicked->isHidden() || !clicked->isEnabled())
        QMetaObject::invokeMethod(pageOf(*clicked), qOverload<>(&QWidget::setFocus), Qt::QueuedConnection);
    clicked = nullptr;
}

QWidget *RestAfterClick::pageOf(const QWidget &control) const
{
    const auto page = std::find_if(pages.begin(), pages.end(),
                                   [&control](const QWidget *page) { return page->isAncestorOf(&control); });
    return page == pages.end() ? nullptr : *page;
}
