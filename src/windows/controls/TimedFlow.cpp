/*
 * Works out how long to wait for the next line or page and reports when it is due. begin notes
 * which time is shown and since when, await sets the timers for the next one, and nextIsDue leaves
 * the showing to the receiver, who then goes on with the same two calls. Times are either counted
 * from the beginning or, with the check box, compared with the clock. The boxes show the state,
 * and the one for the remaining seconds also stores it.
 */
#include "controls/TimedFlow.h"

#include "options/MessageLog.h"
#include "text/Times.h"

#include <algorithm>

using namespace std::chrono_literals;

namespace {

const QString rollHasEnded = QStringLiteral("前ロールが終わった");

} // namespace

TimedFlow::TimedFlow(Timer &due, Timer &countdown, const Boxes &boxes, const QList<QWidget *> &stretching,
                     std::unique_ptr<TimingBoxes> timing)
    : due(due), countdown(countdown), boxes(boxes), timing(std::move(timing))
{
    connect(&due, &Timer::timeout, this, [this] {
        // Stopped before the signal, because a receiver may call await, and stopping afterwards
        // would cancel the new wait.
        this->due.stop();
        emit nextIsDue();
    });
    connect(&countdown, &Timer::timeout, this, &TimedFlow::countDown);
    connect(boxes.byTheClock, &QCheckBox::toggled, this, [stretching](bool byTheClock) {
        for (QWidget *widget : stretching)
            widget->setHidden(byTheClock);
    });
}

void TimedFlow::begin(milliseconds time)
{
    times.startLine = time;
    times.start = steadyTime();
}

void TimedFlow::await(milliseconds time, milliseconds pause)
{
    // Read anew for each wait, so a change to the controls takes effect from the next one.
    times.stretch = timing->stretch();
    times.delay = timing->delay();
    const milliseconds wait =
        std::max(pause, followsClock() ? times.untilClockShows(time, timeOfDay()) + times.delay
                                       : times.wait(time, steadyTime()));
    due.setInterval(int(wait.count()));
    countdown.setInterval(1000);
    // Whole seconds, rounded down: 2900 ms show 2, and countDown goes on from there.
    boxes.rest->setText(QString::number(wait / 1s));
}

void TimedFlow::stop()
{
    // The times stay, so timeForNextPage still has something to reckon from after a stop.
    due.stop();
    countdown.stop();
}

void TimedFlow::endWith(const QString &notice)
{
    stop();
    boxes.rest->setText(QStringLiteral("0"));
    AddMessageLog(notice);
}

bool TimedFlow::beginPage(const QString &text)
{
    const std::optional<milliseconds> time = ParseScheduleTime(text.isEmpty() ? noPageTime : text);
    if (time)
        begin(*time);
    else
        endWith(wrongTime + text);
    return time.has_value();
}

bool TimedFlow::awaitPage(const std::optional<QString> &text)
{
    constexpr milliseconds pause = 30ms; // a page that is late follows at once, but each is seen
    const std::optional<milliseconds> time = ParseScheduleTime(text.value_or(QString()));
    // The order matters: a missing page, an empty time and an unreadable one are sorted out before
    // the time is used. When the clock is followed, a time that has passed ends the flow, while a
    // counted one that is late follows after the pause.
    if (!text) {
        endWith(rollHasEnded);
    } else if (text->isEmpty()) {
        endWith(QStringLiteral("★次のページに時間指定がない。"));
    } else if (!time) {
        endWith(wrongTime + *text);
    } else if (followsClock() && times.untilClockShows(*time, timeOfDay()) < 0ms) {
        endWith(QStringLiteral("現在時刻より前の時刻が指定されています。今：%1 指示：%2")
                    .arg(paddedTime(QTime::currentTime()), *text));
    } else {
        await(*time, pause);
        return true;
    }
    return false;
}

void TimedFlow::showPages(const QString &now, const QString &next) const
{
    boxes.now->setText(now.isEmpty() ? noPageTime : now);
    boxes.next->setText(next.isEmpty() ? noPageTime : next);
    // The box for the present page has been filled by now, so an empty time counts as the
    // beginning of the day. Unreadable times count as 0, and a next page that is earlier gives 0
    // instead of a negative distance.
    const milliseconds distance =
        ParseScheduleTime(next).value_or(0ms) - ParseScheduleTime(boxes.now->text()).value_or(0ms);
    boxes.rest->setText(QString::number(std::max(0ms, distance) / 1s));
}

std::optional<QString> TimedFlow::timeForNextPage(bool hasNext)
{
    // Only the last of these cases stops the flow. The others just give a notice.
    if (followsClock())
        AddMessageLog(QStringLiteral("時刻指定の時は、この機能は使えません。"));
    else if (times.start <= 0ms) // it never began, so there is nothing to reckon from
        AddMessageLog(flowIsOff);
    else if (!hasNext)
        endWith(rollHasEnded);
    else
        return timeOfNow();
    return {};
}

QString TimedFlow::timeOfNow() const
{
    // Worked out on a copy, so that asking for the time doesn't alter what the present flow
    // reckons with.
    RollTimes present = times;
    present.stretch = timing->stretch();
    present.delay = timing->delay();
    return paddedTime(QTime::fromMSecsSinceStartOfDay(int(present.lineAt(steadyTime()).count())));
}

void TimedFlow::countDown()
{
    // The count lives in the box: 2 becomes 1, then 0, and the timer stops. Text that is no number
    // is read as 0 and also ends the count.
    const int seconds = std::max(0, boxes.rest->text().toInt() - 1);
    boxes.rest->setText(QString::number(seconds));
    if (seconds == 0)
        countdown.stop();
    if (followsClock())
        boxes.now->setText(paddedTime(QTime::currentTime()));
}
