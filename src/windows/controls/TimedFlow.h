#pragma once

#include "controls/TimingBoxes.h"
#include "platform/Timer.h"

#include <QCheckBox>
#include <QLineEdit>

/// A prepared text flows by itself: each line or page comes when its time says. Windows that can do that have
/// the same controls for it, which also show what comes when.
class TimedFlow : public QObject
{
    Q_OBJECT

public:
    template<class Window>
    TimedFlow(Window &window, QSlider *delay)
        : TimedFlow(window.nextDue, window.countdown,
                    {window.Edit39, window.Edit40, window.Edit38, window.CheckBox7},
                    {window.Label63, window.Label64, window.Edit42, window.UpDown18},
                    std::make_unique<TimingBoxes>(delay, window.Edit41, window.UpDown18, window.Edit42,
                                                  window.CheckBox7))
    {
    }

    /// "時刻指定": times are those of the clock, not counted from where the flow began.
    bool followsClock() const { return boxes.byTheClock->isChecked(); }
    bool isRunning() const { return due.isRunning(); }

    /// What has this time is shown now.
    void begin(milliseconds time);
    /// What has this time is due next, but not before the pause is over.
    void await(milliseconds time, milliseconds pause);
    void stop();
    void endWith(const QString &notice);

    // The same for pages, whose times are written on them. False when the flow has ended, and the operator
    // knows why.

    /// One without a time stands at the beginning of the day.
    bool beginPage(const QString &time);
    /// Nothing stands for the end of the roll.
    bool awaitPage(const std::optional<QString> &time);
    /// Two pages and how far they are apart.
    void showPages(const QString &now, const QString &next) const;
    /// "時間修正": the time of the next page if it appeared now. Nothing, and the operator knows why, when
    /// there is no such page or time.
    std::optional<QString> timeForNextPage(bool hasNext);

signals:
    void nextIsDue();

private:
    struct Boxes
    {
        QLineEdit *now, *next, *rest;
        QCheckBox *byTheClock;
    };
    TimedFlow(Timer &due, Timer &countdown, const Boxes &boxes, const QList<QWidget *> &stretching,
              std::unique_ptr<TimingBoxes> timing);

    QString timeOfNow() const;
    void countDown();

    Timer &due;
    Timer &countdown;
    const Boxes boxes;
    const std::unique_ptr<TimingBoxes> timing;
    RollTimes times;
};

/// What stands in the place of a time that isn't there.
inline const QString noPageTime = QStringLiteral("00:00:00:000");
inline const QString flowIsOff = QStringLiteral("自動流しが動いていません。");
/// Before a time that can't be read.
inline const QString wrongTime = QStringLiteral("時間指定がまちがっている。 :  ");
