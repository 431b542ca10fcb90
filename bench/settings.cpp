// How long the settings of the whole program take, and what the audience notices of it.

#include "ProgramBench.h"
#include "app/Program.h"
#include "app/QuietOptions.h"
#include "app/Startup.h"
#include "app/Unit1.h"
#include "app/Windows.h"
#include "settings/DisplaySettings.h"
#include "stage/Stage.h"
#include "team/Team.h"

#include <QRegularExpression>

#include <chrono>

namespace {

using Clock = std::chrono::steady_clock;

double millisecondsSince(Clock::time_point start)
{
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

/// The program as it works, and another PC's settings that differ from its own.
struct Hall
{
    Hall()
    {
        prepareMainWindow({.icon = "", .showsDecryptionPage = false});
        orvo2e->Timer2.stop();
        orvo2e->show();
        own = orvo2e->settings->WriteDisplaySettings();
        others = own;
        // ticks that rule nothing out, fonts, colours, numbers
        others.replaceInStrings(QRegularExpression(QStringLiteral("^(00009|00016|00119|00155):\\d+")),
                                QStringLiteral("\\1:20"));
        others.replaceInStrings(QRegularExpression(QStringLiteral("^(00008|00023|00120):-?\\d+")),
                                QStringLiteral("\\1:255"));
        others.replaceInStrings(QStringLiteral("!fsbold"), QStringLiteral("fsbold"));
        orvo2e->StartupReady = true;
    }

    const Windows windows;
    QStringList own;
    QStringList others;
};

/// Counts the pictures that the display shows.
class Pictures : public QObject
{
public:
    explicit Pictures(QWidget *display) { display->installEventFilter(this); }

    int count = 0;
    double longestPause = 0; ///< milliseconds

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() != QEvent::Paint)
            return false;
        if (count++ > 0)
            longestPause = std::max(longestPause, millisecondsSince(last));
        last = Clock::now();
        return false;
    }

private:
    Clock::time_point last;
};

void loadFile(benchmark::State &state)
{
    Hall hall;
    QApplication::processEvents();
    Pictures pictures(orvo2e->Image1);
    bool others = false;
    for (auto _ : state) {
        const QuietOptions quiet;
        orvo2e->settings->ApplyDisplaySettings((others = !others) ? hall.others : hall.own);
    }
    pictures.count = 0;
    {
        const QuietOptions quiet;
        orvo2e->settings->ApplyDisplaySettings(hall.others);
    }
    QApplication::processEvents();
    state.counters["pictures"] = pictures.count;
}
BENCHMARK(loadFile)->Unit(benchmark::kMillisecond)->Iterations(20);

/// A partner's settings arrive while a long caption scrolls in.
void batchWhileScrolling(benchmark::State &state)
{
    Hall hall;
    orvo2e->CheckBox8->setChecked(false);
    std::vector<double> pauses[2];
    for (auto _ : state) {
        for (const bool withBatch : {false, true}) {
            orvo2e->stage->ShowCaptionLine(
                {QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。"), 1});
            Pictures pictures(orvo2e->Image1);
            if (withBatch)
                QTimer::singleShot(400, orvo2e,
                                   [&hall] { emit orvo2e->team->monitorLines.settingsReceived(hall.own); });
            QTimer::singleShot(900, qApp, &QCoreApplication::quit);
            QApplication::exec();
            pauses[withBatch].push_back(pictures.longestPause);
        }
    }
    const auto median = [](std::vector<double> &all) {
        std::sort(all.begin(), all.end());
        return all[all.size() / 2];
    };
    state.counters["pause_ms"] = median(pauses[0]);
    state.counters["pause with batch_ms"] = median(pauses[1]);
}
BENCHMARK(batchWhileScrolling)->Unit(benchmark::kMillisecond)->Iterations(15);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
