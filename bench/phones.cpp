// How soon the audience reads a caption on its phones, and how long they hold the program.

#include "PhoneCrowd.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "stage/Stage.h"

#include <QElapsedTimer>
#include <QEventLoop>

namespace {

void run(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

/// A caption every 1.3 seconds. The phones ask on another thread of this PC.
void captionToPhones(benchmark::State &state)
{
    const Windows windows;
    prepareMainWindow({.icon = "", .readsResults = false});
    orvo2e->startupDelay.stop();
    orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
    PhoneCrowd crowd(static_cast<int>(state.range(0)), state.range(1));
    run(2000);
    const int before = residentKilobytes();
    for (auto step : state) {
        orvo2e->stage->ShowCaptionLine({crowd.stampedCaption(), 1, CaptionSource::lan});
        run(1300);
    }
    const std::vector<double> delays = crowd.takeDelays();
    if (delays.empty())
        return state.SkipWithError("no phone has the captions");
    state.counters["read%"] = 100.0 * double(delays.size()) / double(state.range(0) * state.iterations());
    state.counters["median_ms"] = delays[delays.size() / 2];
    state.counters["p99_ms"] = delays[delays.size() * 99 / 100];
    state.counters["longest_ms"] = delays.back();
    state.counters["grown_KB"] = residentKilobytes() - before;
}
BENCHMARK(captionToPhones)
    ->ArgNames({"phones", "wait"})
    ->Args({200, 1})
    ->Args({200, 0})
    ->Args({500, 1})
    ->Args({500, 0})
    ->Iterations(15)
    ->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
