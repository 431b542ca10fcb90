// What it costs the captions when a long day is kept, and how long its record takes.

#include "records/Records.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Dialogs.h"
#include "controls/Messages.h"
#include "main/Unit1.h"
#include "platform/ProgramFolder.h"
#include "records/DisplayLog.h"
#include "records/Log_viewer1.h"
#include "stage/Stage.h"
#include "text/TextFile.h"

#include <QDir>
#include <QElapsedTimer>
#include <QTemporaryDir>

#include <ctime>

namespace {

constexpr int linesOfDay = 20'000; // 650 kB

// No two lines are alike, within a day or between days, and the padding to five digits keeps them
// equally long: 1日目の00000番目...
QStringList day(int number)
{
    QStringList lines;
    for (int i = 0; i < linesOfDay; ++i)
        lines += QStringLiteral("%1日目の%2番目の字幕です。").arg(number).arg(i, 5, 10, QChar(u'0'));
    return lines;
}

/// How long captions have to wait at most, because the program does something else.
class Waiting
{
public:
    // A timer of 0 ms fires whenever the event loop has dealt with what was waiting. The gap
    // between two timeouts is thus the time for which the loop couldn't serve a caption, and the
    // longest gap is kept. It needs a running event loop on the thread that creates it.
    Waiting()
    {
        QObject::connect(&timer, &QTimer::timeout, [this] {
            longest = std::max(longest, wall.nsecsElapsed() / 1e6);
            longestWork = std::max(longestWork, processorTime() - turn);
            wall.start();
            turn = processorTime();
        });
        // Both clocks start before the timer, so work done right after construction, before the
        // event loop turns, counts as the first gap.
        wall.start();
        turn = processorTime();
        timer.start(0);
    }

    // Covers the gaps that a timeout has closed, not the work since the last one. Each call
    // overwrites the counters, so a benchmark that reports in its loop shows its last iteration.
    void report(benchmark::State &state) const
    {
        state.counters["longest_wait_ms"] = longest;
        state.counters["longest_work_ms"] = longestWork; // the same without what other programs took
    }

private:
    // Processor time of the calling thread alone, in ms: 2 s and 500,000,000 ns give 2500. Work on
    // other threads isn't in it.
    static double processorTime()
    {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    }

    QTimer timer;
    QElapsedTimer wall;
    // Processor time at the last timeout, from which the next gap is counted.
    double turn = 0;
    double longest = 0;
    double longestWork = 0;
};

/// The program after its start, with a folder for its files.
struct Program
{
    Program()
    {
        // Comes before the start, so that the program finds the temporary folder from then on. The
        // slash lets file names be appended directly, as in ProgramFolder() + "secret.txt".
        setProgramFolder(folder.path() + u'/');
        prepareMainWindow({.icon = "", .readsResults = false});
        finishStartup();
        orvo2e->show();
        QApplication::processEvents();
    }

    // Declared before the windows and so destroyed after them: the folder still exists while they
    // close.
    const QTemporaryDir folder;
    const Windows windows;
};

// Checks the condition after each round of events and sleeps when there are none. The callers keep
// a Waiting alive meanwhile, whose timer wakes the loop again and again. Without such events a
// condition that came true unnoticed could leave it asleep.
template<class Condition>
void wait(Condition isDone)
{
    while (!isDone())
        QApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

/// The whole day goes into one file, and leaves the display's text.
void saveDay(benchmark::State &state)
{
    const Program program;
    orvo2e->CheckBox79->setChecked(true); // "定期的に消去(上チェックで分割保存も)する。"
    orvo2e->CheckBox39->setChecked(true); // "Varnel終了時に自動保存する。"
    orvo2e->CheckBox34->setChecked(state.range(0) != 0);
    const QStringList lines = day(1);
    for (auto _ : state) {
        state.PauseTiming();
        // Saving takes the text off the display, so each iteration puts it back, outside the
        // measured time.
        orvo2e->stage->ReplaceText(lines);
        orvo2e->stage->ResetDisplayView();
        QApplication::processEvents();
        state.ResumeTiming();
        const Waiting waiting;
        // Sets off the periodic check at once instead of waiting for its timer.
        emit orvo2e->records->displayLog.nextCheck.timeout();
        wait([] { return orvo2e->stage->text().lineCount() < linesOfDay; });
        // Lets the timer of waiting fire once more, so that the last stretch of work is counted
        // before the report.
        QApplication::processEvents();
        waiting.report(state);
    }
}
BENCHMARK(saveDay)->ArgName("enciphered")->Arg(0)->Arg(1)->Iterations(5)->Unit(benchmark::kMillisecond);

/// The same text, enciphered by hand in the log viewer.
void encipherDay(benchmark::State &state)
{
    const Program program;
    DialogAnswers dialog;
    dialog.fileName = ProgramFolder() + QStringLiteral("secret.txt");
    const auto &viewer = *Flog_viewer1;
    viewer.RichEdit1->setPlainText(day(1).join(u'\n'));
    QApplication::processEvents();
    for (auto _ : state) {
        const Waiting waiting;
        viewer.Button7->click(); // "暗号化→保存"
        // The button is hidden while the work goes on. isHidden() asks for the button's own state,
        // which also holds here, where the viewer's window is never shown; isVisible() would stay
        // false.
        wait([&] { return !viewer.Button7->isHidden(); });
        waiting.report(state);
    }
}
BENCHMARK(encipherDay)->Iterations(5)->Unit(benchmark::kMillisecond);

/// Eight logs, each the continuation of the one before, become one text for readers.
void joinEightLogs(benchmark::State &state)
{
    const Program program;
    QStringList files;
    QStringList before;
    // Each file after the first has a continuation head, then the last repeatedLines lines of the
    // file before, then its own day. The first has a head of 20 lines: the beginning mark and 19
    // empty ones.
    for (int number = 1; number <= 8; ++number) {
        const QStringList lines = before + day(number);
        files += ProgramFolder() + QStringLiteral("%1.txt").arg(number);
        saveLines(files.last(), (number == 1 ? QStringList(logBegin.toString()) + QStringList(19, {})
                                             : continuationHead()) +
                                    lines);
        before = lines.last(repeatedLines);
    }
    const MessageAnswers yes;
    DialogAnswers dialog;
    const auto &viewer = *Flog_viewer1;
    viewer.pages->setCurrentIndex(1);
    Flog_viewer1->show();
    QApplication::processEvents();
    for (auto _ : state) {
        // Empties the text, so each iteration joins the logs from nothing. This counts in the
        // benchmark's time but not in the waits, which are watched from the next line on.
        viewer.Button11->click(); // "消去"
        const Waiting waiting;
        for (const QString &file : files) {
            dialog.fileName = file;
            viewer.Button6->click(); // "読み込み"
            // The next log continues this one, so it is read only after the button is enabled
            // again.
            wait([&] { return viewer.Button6->isEnabled(); });
        }
        waiting.report(state);
    }
    // 160,000 lines: each day once, without heads or repeated lines. As each iteration starts with
    // an empty text, this checks the last one.
    if (viewer.RichEdit3->blockCount() != 8 * linesOfDay)
        state.SkipWithError("lines are missing");
}
BENCHMARK(joinEightLogs)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
