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
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        if (qobject_cast<QAbstractButton *>(watched) || qobject_cast<QComboBox *>(watched))
            clicked = static_cast<QWidget *>(watched);
        return false;
    case QEvent::FocusIn:
        come(static_cast<QFocusEvent *>(event)->reason());
        return false;
    case QEvent::KeyPress: {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (watched != clicked || key == Qt::Key_Tab || key == Qt::Key_Backtab || !pageOfClicked())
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
    if (!clicked || (reason != Qt::TabFocusReason && reason != Qt::BacktabFocusReason))
        return;
    // One that goes when it was clicked hands the keys to the next, as Tab does; but nobody has chosen that.
    QWidget *page = clicked->isHidden() || !clicked->isEnabled() ? pageOfClicked() : nullptr;
    if (page)
        QMetaObject::invokeMethod(page, qOverload<>(&QWidget::setFocus), Qt::QueuedConnection);
    clicked = nullptr;
}

QWidget *RestAfterClick::pageOfClicked() const
{
    const auto page = std::find_if(pages.begin(), pages.end(),
                                   [this](const QWidget *page) { return page->isAncestorOf(clicked); });
    return page == pages.end() ? nullptr : *page;
}
