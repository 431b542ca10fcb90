/*
 * Measures the sending of prepared text: correction rules applied to one caption, the pace of an
 * automatic flow, and a roll of 50,000 lines in the program's own window. The first two work on
 * plain values, and the hour of flow passes in simulated time. The third writes a file, opens it
 * through the window's button and sends lines by key events, with its medians reported as counters
 * beside the opening time.
 */
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Dialogs.h"
#include "main/Unit1.h"
#include "prerolls/CorrectionRules.h"
#include "prerolls/FlowPace.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/Stage.h"
#include "text/TextFile.h"

#include <QElapsedTimer>
#include <QKeyEvent>
#include <QTemporaryDir>

namespace {

/// Every hundredth rule changes the caption, which has the length that is just allowed.
void thousandRulesOnTheLongestCaption(benchmark::State &state)
{
    CorrectionRules rules;
    // Ten of the rules look for 文字, which the caption contains. For i = 0, 200, 400, 600 and 800
    // it grows to 文字列, for the five between it is replaced by itself. The other 990 look for a
    // numbered 言葉, which isn't there.
    for (int i = 0; i < 1000; ++i)
        rules.push_back({.before = i % 100 == 0 ? QStringLiteral("文字") : QStringLiteral("言葉%1").arg(i),
                         .after = i % 200 == 0 ? QStringLiteral("文字列") : QStringLiteral("文字"),
                         .count = {},
                         .comment = {}});
    // Seven characters repeated 40 times give 280, cut to 256.
    const QString caption = QStringLiteral("長い字幕の文字").repeated(40).left(256);
    for (auto step : state)
        benchmark::DoNotOptimize(correct(caption, {rules}));
}
BENCHMARK(thousandRulesOnTheLongestCaption)->Unit(benchmark::kMillisecond);

/// A speaker's pace for an hour, with a timer that is late by up to 15 ms.
void hourOfFlow(benchmark::State &state)
{
    // Steps per minute, so an hour should have 60 * 700 = 42,000 of them.
    constexpr int rate = 700;
    int steps = 0;
    for (auto step : state) {
        milliseconds now(0);
        FlowPace pace(rate, now);
        // The delay follows a fixed pattern (0, 7, 14, 5, 12, ... ms) that reaches each value from
        // 0 to 15, so all runs are alike.
        for (steps = 0; now < std::chrono::hours(1); ++steps)
            now += pace.next(now) + milliseconds(steps * 7 % 16);
    }
    // 420 steps too many or too few would be 1 percent.
    state.counters["off_percent"] = 100.0 * std::abs(steps - 60 * rate) / (60 * rate);
}
BENCHMARK(hourOfFlow)->Unit(benchmark::kMillisecond);

// Returns the milliseconds that the key handlers take. sendEvent() returns after the event is
// handled. Scrolling to the end and the events still waiting come after the clock is read, so they
// neither count nor spill into the next line.
double sendLine(Roll &roll)
{
    QElapsedTimer clock;
    clock.start();
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, Qt::Key_F1, Qt::NoModifier);
        QApplication::sendEvent(&roll, &event);
    }
    const double time = static_cast<double>(clock.nsecsElapsed()) / 1e6;
    orvo2e->stage->captions.showEnd();
    QApplication::processEvents();
    return time;
}

double medianOf20(Roll &roll)
{
    std::vector<double> times;
    while (times.size() < 20)
        times.push_back(sendLine(roll));
    // Puts the eleventh smallest time at index 10 without sorting the rest.
    std::nth_element(times.begin(), times.begin() + 10, times.end());
    return times[10];
}

/// Opening it is timed, then sending its first lines and its last ones.
void rollOf50000Lines(benchmark::State &state)
{
    const Windows windows;
    prepareMainWindow({.icon = "", .readsResults = false});
    finishStartup();
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("long.txt"));
    QStringList lines;
    for (int i = 0; i < 50000; ++i)
        lines += QStringLiteral("本日はお忙しい中お集まりいただき%1").arg(i);
    saveLines(file, lines);

    DialogAnswers answers;
    answers.fileName = file;
    Ftemp_mae_qa->show();
    QApplication::processEvents();
    for (auto step : state) {
        Ftemp_mae_qa->Button36->click();
        QApplication::processEvents();
    }
    Roll &roll = *Ftemp_mae_qa->RichEdit1;
    Ftemp_mae_qa->CheckBox10->setChecked(true); // "自分に表示"
    // Sent without being noted, so that work done only for the first line stays out of the median.
    sendLine(roll);
    state.counters["first_lines_ms"] = medianOf20(roll);
    // Leaves 30 lines to the end, enough for the 20 that are sent.
    roll.showLine(49970);
    state.counters["last_lines_ms"] = medianOf20(roll);
}
BENCHMARK(rollOf50000Lines)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
