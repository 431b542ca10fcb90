// How quickly the slide editor follows somebody who writes a long script.

#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Dialogs.h"
#include "main/Unit1.h"
#include "platform/ProgramFolder.h"
#include "slides/SlidePage.h"
#include "slides/Slide_editer.h"
#include "stage/Stage.h"
#include "text/TextFile.h"

#include <QElapsedTimer>
#include <QKeyEvent>
#include <QTemporaryDir>

#include <algorithm>

namespace {

constexpr int pages = 3000;

// Hands the key straight to the widget and returns when it is handled, so the caller's clock
// covers all that the handler does. No release follows.
void press(QWidget *box, int key, const QString &text = {})
{
    QKeyEvent event(QEvent::KeyPress, key, Qt::NoModifier, text);
    QApplication::sendEvent(box, &event);
}

/// From a key in the edit frame until the display is drawn anew; every tenth one begins a line. Then the
/// script is saved as slides.
void scriptOf3000Pages(benchmark::State &state)
{
    const QTemporaryDir folder;
    // Set before the windows are built, so that the program starts with the temporary folder.
    setProgramFolder(folder.path());
    const Windows windows;
    prepareMainWindow({.icon = "", .readsResults = false});
    finishStartup();
    TF_slide_editer &window = *F_slide_editer;
    orvo2e->Button44->click();
    window.PageControl1->setCurrentWidget(window.TabSheet3);

    QStringList script;
    // Three lines a page, 9000 in all. The page number is split at 60 to keep the last part below
    // it: page 61 gives 00:1:1.
    for (int page = 0; page < pages; ++page)
        script << QStringLiteral("/,00:%1:%2:000").arg(page / 60).arg(page % 60)
               << QStringLiteral("^今日[きょう]は^晴[は]れです。%1").arg(page)
               << QStringLiteral("明日は雨でしょう。,2");
    DialogAnswers answers;
    answers.fileName = folder.filePath(QStringLiteral("script.txt"));
    saveLines(answers.fileName, script);
    window.Button63->click();
    // Picks the page to type in: 0 for the first or 2999 for the last, which shows whether the
    // place in the script matters.
    emit window.RichEdit8->marked(int(state.range(0)));
    QApplication::processEvents();

    QElapsedTimer clock;
    std::vector<double> times;
    for (auto step : state) {
        clock.start();
        // True for the 10th, 20th, ... key, so 10 of the 100 iterations begin a line.
        const bool isLine = times.size() % 10 == 9;
        press(window.RichEdit4, isLine ? Qt::Key_Return : Qt::Key_A, isLine ? "\r" : "a");
        // Draws at once, so that the drawing falls within the noted time instead of waiting for
        // the event loop.
        orvo2e->stage->screen.draw();
        times.push_back(double(clock.nsecsElapsed()) / 1e6);
        // Clears what is still queued after the time is noted, so it can't slow the next key. The
        // benchmark's own time does include it.
        QApplication::processEvents();
    }
    state.counters["slowest_ms"] = *std::max_element(times.begin(), times.end());

    answers.fileName = folder.filePath(QStringLiteral("slides.sl1"));
    clock.start();
    window.Button86->click();
    state.counters["save_ms"] = double(clock.nsecsElapsed()) / 1e6;
    // A file that can't be read counts as no lines, and saved_pages is then 0.
    const QStringList saved = loadLines(answers.fileName).value_or(QStringList());
    state.counters["saved_pages"] = double(std::count_if(saved.begin(), saved.end(), IsPageSpecLine));
}
// The fixed count makes slowest_ms the maximum of 100 keys on each page, whatever the speed of the
// PC.
BENCHMARK(scriptOf3000Pages)->Arg(0)->Arg(pages - 1)->Iterations(100)->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
