#include "controls/NewestLine.h"

#include <QPlainTextEdit>
#include <QScrollBar>

#include <utility>

void keepNewestLineInView(QPlainTextEdit &box)
{
    QScrollBar *bar = box.verticalScrollBar();
    QObject::connect(bar, &QScrollBar::rangeChanged, &box,
                     [bar, last = bar->maximum()](int, int end) mutable {
                         if (bar->value() >= std::exchange(last, end))
                             bar->setValue(end);
                     });
}
