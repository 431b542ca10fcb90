#include "controls/TabKey.h"

#include <QEvent>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QScrollArea>
#include <QTextEdit>

namespace {

/// A pane that its user has pushed together hides its controls: nobody presses one unseen.
class PaneWatch : public QObject
{
public:
    explicit PaneWatch(QScrollArea *pane) : QObject(pane) { pane->installEventFilter(this); }

    bool eventFilter(QObject *watched, QEvent *event) override
    {
        constexpr int lowestRow = 10;
        const auto *pane = static_cast<QScrollArea *>(watched);
        if (event->type() == QEvent::Resize && pane->widget())
            pane->widget()->setVisible(pane->height() >= lowestRow);
        return false;
    }
};

} // namespace

void walkWithTab(QWidget &window)
{
    for (QPlainTextEdit *box : window.findChildren<QPlainTextEdit *>())
        box->setTabChangesFocus(true);
    for (QTextEdit *box : window.findChildren<QTextEdit *>())
        box->setTabChangesFocus(true);
    for (QPushButton *button : window.findChildren<QPushButton *>())
        button->setAutoDefault(true); // Enter presses it, as Space does
    for (QScrollArea *pane : window.findChildren<QScrollArea *>()) {
        pane->setFocusPolicy(Qt::NoFocus); // keys are for what stands on it
        new PaneWatch(pane);
    }
}
