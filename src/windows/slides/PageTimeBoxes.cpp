/*
 * Turns clicks on pairs of buttons into a corrected page time, moved by the amount in a box and
 * reported with chosen().
 */
#include "slides/PageTimeBoxes.h"

#include "text/Times.h"

using namespace std::chrono_literals;

void PageTimeBoxes::follow(const QPushButton *later, const QPushButton *earlier, const QLineEdit *amount,
                           milliseconds unit)
{
    for (const auto &[button, sign] : {std::pair(later, 1), std::pair(earlier, -1)}) {
        connect(button, &QPushButton::clicked, this, [this, amount, factor = sign * double(unit.count())] {
            move(amount->text().toDouble() * factor);
        });
    }
}

/// A time that no day has begins anew.
void PageTimeBoxes::move(double distance)
{
    const double moved = double(ParseScheduleTime(time->text()).value_or(0ms).count()) + distance;
    // An unreadable time counts as 0. 23:59:59 plus 2 s leaves the day and gives 0:00.
    const bool isTime = moved >= 0 && moved < double(milliseconds(24h).count());
    emit chosen(paddedTime(QTime::fromMSecsSinceStartOfDay(isTime ? int(moved) : 0)));
}
