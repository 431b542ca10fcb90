#include "controls/NewestLine.h"

#include <QPlainTextEdit>
#include <QScrollBar>

#include <memory>

void keepNewestLineInView(QPlainTextEdit &box)
{
    QScrollBar *bar = box.verticalScrollBar();
    const auto readsBack = std::make_shared<bool>(false);
    QObject::connect(bar, &QScrollBar::actionTriggered, &box,
                     [bar, readsBack] { *readsBack = bar->sliderPosition() < bar->maximum(); });
    QObject::connect(bar, &QScrollBar::rangeChanged, &box, [bar, readsBack](int, int end) {
        if (!*readsBack)
            bar->setValue(end);
    });
}
