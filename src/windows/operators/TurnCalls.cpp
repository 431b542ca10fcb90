/*
 * Runs two countdowns off one timer: the handover, which can be paused and can go out over the
 * LAN, and the reminder, which stays on this PC. Ticks and edits restart a TurnClock, the button
 * pauses or resumes the handover, and tickWhenNeeded sets the interval to match. Each timeout lets
 * callDue ask the running clocks for a due call, post its message and refresh the time left.
 */
#include "operators/TurnCalls.h"

#include "operators/Renraku_qa.h"

#include <QTime>

namespace {

/// An emptied box says 0: nobody is called until a number is typed.
void keepNumber(QLineEdit *box)
{
    bool isNumber = false;
    box->text().toInt(&isNumber);
    // setText fires textChanged and runs the caller once more, but the box then holds a number and
    // it ends there. A cleared box becomes 0, a lone "-" becomes 5.
    if (!isNumber)
        box->setText(box->text().isEmpty() ? QStringLiteral("0") : QStringLiteral("5"));
}

std::chrono::minutes minutesIn(const QLineEdit *box, const UpDown *range)
{
    // With a maximum of 60, 75 counts as 60 and -3 as 0, while the box keeps showing what was
    // typed.
    return std::chrono::minutes(std::clamp(box->text().toInt(), 0, range->maximum()));
}

void showRest(QLabel *label, const TurnClock &clock, TurnClock::Time now)
{
    const auto seconds = int(clock.left(now).count());
    label->setText(QStringLiteral("残り時間：　%1分　%2秒").arg(seconds / 60).arg(seconds % 60));
}

/// What the operator is typing stays in the box.
void call(const QString &text, bool sends)
{
    // "定時連絡に時刻表示"
    const QString time = Frenraku_qa->CheckBox5->isChecked()
                             ? QTime::currentTime().toString(QStringLiteral("（H時m分s秒)"))
                             : QString();
    Frenraku_qa->flash();
    Frenraku_qa->PostContactMessage(text + time, sends);
}

} // namespace

TurnCalls::TurnCalls()
{
    const TFrenraku_qa &window = *Frenraku_qa;
    connect(&second, &Timer::timeout, this, [this] { callDue(); });
    connect(window.CheckBox2, &QCheckBox::toggled, this, &TurnCalls::switchHandover);
    connect(window.CheckBox8, &QCheckBox::toggled, this, &TurnCalls::switchReminder);
    connect(window.Button5, &QPushButton::clicked, this, [this] { setPaused(!isPaused); });
    connect(window.Edit2, &QLineEdit::textChanged, this, [this, &window] {
        keepNumber(window.Edit2);
        if (window.CheckBox2->isChecked())
            handover.start(minutesIn(window.Edit2, window.UpDown1), TurnClock::Clock::now());
    });
    connect(window.Edit5, &QLineEdit::textChanged, this, [this, &window] {
        keepNumber(window.Edit5);
        if (window.CheckBox8->isChecked())
            reminder.start(minutesIn(window.Edit5, window.UpDown2), TurnClock::Clock::now());
    });
}

void TurnCalls::switchHandover(bool on)
{
    const TFrenraku_qa &window = *Frenraku_qa;
    // Switching on or off ends a pause first, which brings the hidden controls back. The clock is
    // started after that, so it counts from now with the minutes in the box.
    setPaused(false);
    window.Button5->setVisible(on);
    handover.start(minutesIn(window.Edit2, window.UpDown1), TurnClock::Clock::now());
    if (!on)
        window.Label3->setText(QStringLiteral("定時連絡：＜停止中＞"));
    tickWhenNeeded();
}

void TurnCalls::switchReminder(bool on)
{
    const TFrenraku_qa &window = *Frenraku_qa;
    reminder.start(minutesIn(window.Edit5, window.UpDown2), TurnClock::Clock::now());
    if (!on)
        window.Label7->setText(QStringLiteral("自分連絡：＜停止中＞"));
    tickWhenNeeded();
}

/// Without the option and its time there is one way out of the pause: "再開".
void TurnCalls::setPaused(bool on)
{
    // switchHandover comes here at every toggle, and a clock that was not paused must not be
    // resumed.
    if (on == isPaused)
        return;
    isPaused = on;
    const TFrenraku_qa &window = *Frenraku_qa;
    for (QWidget *control :
         std::initializer_list<QWidget *>{window.CheckBox2, window.Edit2, window.UpDown1, window.Label4})
        control->setHidden(on);
    window.Button5->setText(on ? QStringLiteral("再開") : QStringLiteral("停止"));
    if (on)
        handover.pause(TurnClock::Clock::now());
    else
        handover.resume(TurnClock::Clock::now());
    tickWhenNeeded();
}

void TurnCalls::tickWhenNeeded()
{
    // A paused handover needs no ticks of its own, but a ticked reminder keeps the interval at
    // 1000.
    const bool isCounting = Frenraku_qa->CheckBox2->isChecked() && !isPaused;
    second.setInterval(isCounting || Frenraku_qa->CheckBox8->isChecked() ? 1000 : 0);
}

void TurnCalls::callDue(TurnClock::Time now)
{
    const TFrenraku_qa &window = *Frenraku_qa;
    // During a pause this block is skipped, so Label3 keeps the last time it showed.
    if (window.CheckBox2->isChecked() && !isPaused) {
        const bool sends = window.CheckBox4->isChecked(); // "ＬＡＮに流す"
        if (handover.takeTurn(now))
            call(window.Edit3->text(), sends);
        if (window.CheckBox3->isChecked() && handover.takeWarning(now)) // "30秒前に予告する。"
            call(window.Edit4->text(), sends);
        showRest(window.Label3, handover, now);
    }
    if (window.CheckBox8->isChecked()) {
        // The false keeps this call off the LAN, whatever CheckBox4 says.
        if (reminder.takeTurn(now))
            call(window.Edit11->text(), false);
        showRest(window.Label7, reminder, now);
    }
}
