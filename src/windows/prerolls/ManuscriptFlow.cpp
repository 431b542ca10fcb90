/*
 * Sends roll A by timer, and sendNext() handles each tick. start() prepares one of three ways:
 * single characters at a fixed interval, whole lines at an interval that suits their length, or
 * the times in roll B. With a schedule, ScheduleNextRollBLine() puts roll B on roll A's line and
 * works out the wait before each sending. Most ways out of the schedule untick CheckBox2, whose
 * handler chooseSchedule() stops the timer.
 */
#include "prerolls/ManuscriptFlow.h"

#include "controls/InputBox.h"
#include "controls/NumberBoxes.h"
#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/ManuscriptSender.h"
#include "prerolls/RollOptions.h"
#include "text/Cp932.h"
#include "text/Times.h"

using namespace std::chrono_literals;

namespace {

/// "前ロールＢのスケジュールで流す"
bool followsSchedule()
{
    return Fgenkou_mae->CheckBox2->isChecked();
}

/// "この時、指示時間を時刻とする"
bool followsClock()
{
    return Fgenkou_mae->CheckBox3->isChecked();
}

/// For those who practise with recognised speech or with the palette; else characters flow one by one.
bool sendsWholeLines()
{
    return manuscriptGoesToPalette() || Fgenkou_mae->CheckBox5->isChecked() || manuscriptActsAsSpeech();
}

/// How long so many full-width characters take.
int timeFor(int characters)
{
    // At 100 characters a minute one takes 600 ms and twenty take 12000 ms. The pace divides, so
    // it must not be 0.
    return characters * 60000 / Fgenkou_mae->UpDown1->position(); // "１分間に流す文字数"
}

void reportBadTime(int line)
{
    AddMessageLog(QStringLiteral("前ロールＢに読み込んだ時間ファイルが間違えています。\n"
                                 " %1行目をチェックしてください。\n"
                                 "「時間：分：秒:ミリ秒」を１行づつ指定します。（例「00:10:15:500」）")
                      .arg(line));
}

} // namespace

// Keeps references to the rolls and the sender, so they must outlive the flow.
ManuscriptFlow::ManuscriptFlow(ManuscriptRolls &rolls, ManuscriptSender &sender)
    : rollA(*rolls[0]),
      rollB(*rolls[1]),
      rollC(*rolls[2]),
      sender(sender),
      timing(Fgenkou_mae->TrackBar1, Fgenkou_mae->Edit2, Fgenkou_mae->UpDown2, Fgenkou_mae->Edit3,
             Fgenkou_mae->CheckBox3)
{
    connect(Fgenkou_mae->Button3, &QPushButton::clicked, this, &ManuscriptFlow::start);
    connect(Fgenkou_mae->Button4, &QPushButton::clicked, this, &ManuscriptFlow::stop);
    connect(&Fgenkou_mae->nextDue, &Timer::timeout, this, &ManuscriptFlow::sendNext);
    connect(Fgenkou_mae->CheckBox2, &QCheckBox::toggled, this, &ManuscriptFlow::chooseSchedule);
    connect(Fgenkou_mae->CheckBox3, &QCheckBox::toggled, this, [](bool byTheClock) {
        if (!byTheClock)
            return;
        Fgenkou_mae->Edit3->setText(QStringLiteral("0")); // the clock knows neither
        Fgenkou_mae->Edit2->setText(QStringLiteral("0"));
        // Ticking again runs this handler a second time. Both boxes hold 0 by then, so nothing
        // changes and it ends there.
        Fgenkou_mae->CheckBox3->setChecked(true); // a change of the boxes has unticked it
    });
    connect(Fgenkou_mae->Edit1, &QLineEdit::textChanged, this, [] {
        // Text without a number is left alone, so the box can be empty while a new pace is typed.
        if (const std::optional<int> pace = numberIn(Fgenkou_mae->Edit1); pace && *pace < 1)
            Fgenkou_mae->Edit1->setText(QStringLiteral("100"));
    });
    const auto showRatio = [this] { Fgenkou_mae->Label9->setText(QString::number(timing.stretch())); };
    connect(Fgenkou_mae->UpDown2, &UpDown::positionChanged, this, showRatio);
    showRatio();
}

void ManuscriptFlow::start()
{
    const bool byCharacters = !followsSchedule() && !sendsWholeLines();
    // "Enterで自動で進める桁数": after each character the caret stands behind the next.
    Fgenkou_mae->Edit_qg_2->setText(byCharacters ? QStringLiteral("1") : QStringLiteral("0"));
    orvo2e->CheckBox53->setChecked(byCharacters); // "カーソルより前の文を送る。"
    if (readsManuscriptBAloud() && !Fgenkou_mae->RadioButton5->isChecked())
        Fgenkou_mae->RadioButton4->setChecked(true); // roll B is read along
    // The schedule sets its own intervals, so the fixed one at the end must not be set over them.
    if (followsSchedule())
        return startSchedule();
    if (byCharacters)
        orvo2e->CheckBox8->setChecked(true); // "空行のみ改行"
    Fgenkou_mae->nextDue.setInterval(byCharacters ? timeFor(1) : 1000);
}

void ManuscriptFlow::stop()
{
    Fgenkou_mae->nextDue.stop();
    // Takes back the two settings that start() made for single characters. CheckBox8 and the radio
    // buttons stay as they are.
    orvo2e->CheckBox53->setChecked(false); // "カーソルより前の文を送る。"
    Fgenkou_mae->Edit_qg_2->setText(QStringLiteral("0"));
}

void ManuscriptFlow::sendNext()
{
    if (!sender.SendManuscriptLineA())
        rollA.finishLine(); // the others don't wait for one that nobody can show
    // Both conditions are needed: the roll is at its end as soon as the last line stands in the
    // box, but that line still has to go. finishLine() empties the box after it. An empty roll
    // ends here too.
    if (rollA.isAtEnd() && rollA.controls.box->text().isEmpty()) {
        stop();
        Fgenkou_mae->CheckBox2->setChecked(false);
    } else if (followsSchedule()) {
        ScheduleNextRollBLine();
    } else if (sendsWholeLines()) {
        // Ten full-width and four half-width characters are 24 bytes in CP932 and count as 12,
        // which is 7200 ms at 100 a minute. A blank line counts as one character, so the interval
        // does not become 0.
        Fgenkou_mae->nextDue.setInterval(timeFor(std::max(1, byteLength(rollA.controls.box->text()) / 2)));
    }
}

void ManuscriptFlow::startSchedule()
{
    SyncRollBToRollA();
    // Ties this moment to the time written on the current line, so the flow can also begin in the
    // middle of the roll. An unreadable time counts as 0.
    times.start = steadyTime();
    times.startLine = ParseScheduleTime(rollB.controls.box->text()).value_or(0ms);
    // By the clock even the first line waits for its time. Otherwise its time is the starting
    // point, and it goes at once.
    if (followsClock())
        ScheduleNextRollBLine();
    else
        sendNext();
}

void ManuscriptFlow::SyncRollBToRollA()
{
    // goTo() reloads the box, so a change typed into roll B's box is lost here, and a line past
    // roll B's end becomes its last.
    rollB.goTo(rollA.line());
}

void ManuscriptFlow::ScheduleNextRollBLine()
{
    SyncRollBToRollA();
    Fgenkou_mae->nextDue.stop();
    const QString line = rollB.controls.box->text();
    const std::optional<milliseconds> due = ParseScheduleTime(line);
    if (!due) {
        Fgenkou_mae->CheckBox2->setChecked(false);
        return reportBadTime(rollB.line());
    }
    const milliseconds now = timeOfDay();
    // Times are compared within one day: at 23:59 a line for 00:00:10 counts as past and ends the
    // schedule.
    if (followsClock() && *due < now) {
        Fgenkou_mae->CheckBox2->setChecked(false);
        return AddMessageLog(QStringLiteral("現在時刻より前の時刻が指定されています。今：%1 指示：%2")
                                 .arg(recordTime(QTime::currentTime()), line));
    }
    // Read anew for each line, so changes made while the roll flows apply from the next wait.
    times.stretch = timing.stretch();
    times.delay = timing.delay();
    const milliseconds wait = followsClock() ? *due - now : times.wait(*due, steadyTime());
    // By the clock, a line due at 10:15:30.000 waits 1500 ms at 10:15:28.500. A line that is due
    // or late follows after 30 ms, so the flow catches up. Roll C's box then shows the interval.
    Fgenkou_mae->nextDue.setInterval(wait > 0ms ? static_cast<int>(wait.count()) : 30);
    rollC.controls.box->setText(QString::number(Fgenkou_mae->nextDue.interval()));
}

void ManuscriptFlow::chooseSchedule(bool on)
{
    if (!on) {
        Fgenkou_mae->nextDue.stop();
        Fgenkou_mae->CheckBox3->setChecked(false);
        return;
    }
    Fgenkou_mae->RadioButton5->setChecked(true);
    SyncRollBToRollA();
    if (!isScheduleInOrder())
        Fgenkou_mae->CheckBox2->setChecked(false);
}

/// The operator is told what is wrong.
bool ManuscriptFlow::isScheduleInOrder() const
{
    if (rollA.lineCount() != rollB.lineCount()) {
        AddMessageLog(QStringLiteral("前ロールＡと前ロールＢの行数が違います。"));
        return false;
    }
    const int badLine = badScheduleLine(rollB.lines());
    if (badLine == 0)
        return true;
    // The bad line counts from 1, hence the index less one. If its time can be read, its order is
    // at fault; if not, its form is.
    if (ParseScheduleTime(rollB.lines()[badLine - 1]))
        AddMessageLog(QStringLiteral("前ロールＢに読み込んだ時間の順番が間違えています。\n"
                                     " %1行目をチェックしてください。")
                          .arg(badLine));
    else
        reportBadTime(badLine);
    return false;
}
