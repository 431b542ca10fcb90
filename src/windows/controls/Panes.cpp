#include "controls/Panes.h"

#include "controls/Appearance.h"

#include <QEvent>
#include <QSplitter>
#include <QTabWidget>
#include <QVariant>

#include <algorithm>

namespace {

constexpr char waitingSize[] = "waitingSize";

QSplitter *splitterOf(const QWidget *pane)
{
    return qobject_cast<QSplitter *>(pane->parentWidget());
}

/// The one that gives or takes what a pane needs: it fills the window, or lies beside that pane.
int otherPane(const QSplitter &splitter, int index)
{
    for (int i = 0; i < splitter.count(); ++i) {
        const QSizePolicy policy = splitter.widget(i)->sizePolicy();
        const bool isVertical = splitter.orientation() == Qt::Vertical;
        if (i != index && (isVertical ? policy.verticalStretch() : policy.horizontalStretch()) > 0)
            return i;
    }
    return index + 1 < splitter.count() ? index + 1 : index - 1;
}

/// Gives the panes of a splitter the sizes that came while it was hidden.
void applyWaitingSizes(QSplitter *splitter)
{
    // Outer splitters first: they decide how much room there is.
    for (QWidget *outer = splitter->parentWidget(); outer; outer = outer->parentWidget()) {
        if (auto *outerSplitter = qobject_cast<QSplitter *>(outer)) {
            applyWaitingSizes(outerSplitter);
            break;
        }
    }
    for (int i = 0; i < splitter->count(); ++i) {
        QWidget *pane = splitter->widget(i);
        const QVariant size = pane->property(waitingSize);
        if (size.isValid()) {
            pane->setProperty(waitingSize, {});
            setPaneSize(pane, size.toInt());
        }
    }
}

class WhenShown : public QObject
{
public:
    using QObject::QObject;

    bool eventFilter(QObject *splitter, QEvent *event) override
    {
        if (event->type() == QEvent::Show) {
            applyWaitingSizes(static_cast<QSplitter *>(splitter));
            deleteLater();
        }
        return false;
    }
};

} // namespace

int paneSize(const QWidget *pane)
{
    const QVariant waiting = pane->property(waitingSize);
    const QSplitter *splitter = splitterOf(pane);
    return waiting.isValid() ? waiting.toInt()
                             : splitter->sizes().at(splitter->indexOf(const_cast<QWidget *>(pane)));
}

void setPaneSize(QWidget *pane, int pixels)
{
    QSplitter *splitter = splitterOf(pane);
    if (!splitter->isVisible()) {
        pane->setProperty(waitingSize, pixels);
        splitter->installEventFilter(new WhenShown(splitter));
        return;
    }
    QList<int> sizes = splitter->sizes();
    const int index = splitter->indexOf(pane);
    const int other = otherPane(*splitter, index);
    sizes[other] = std::max(0, sizes[other] + sizes[index] - pixels);
    sizes[index] = pixels;
    splitter->setSizes(sizes);
}

void setHandleColour(QSplitter *splitter, const QColor &colour)
{
    for (int i = 1; i < splitter->count(); ++i) {
        splitter->handle(i)->setAutoFillBackground(true);
        setColour(splitter->handle(i), QPalette::Window, colour);
    }
}

void setPageShown(QWidget *page, bool shown)
{
    auto *pages = qobject_cast<QTabWidget *>(page->parentWidget()->parentWidget());
    const int index = pages->indexOf(page);
    pages->setTabVisible(index, shown);
    pages->setTabEnabled(index, shown);
}
