// How long the windows take to be there, and what they cost in memory.

#include "ProgramBench.h"
#include "app/Windows.h"
#include "main/Unit1.h"

namespace {

void createAllWindows(benchmark::State &state)
{
    for (auto _ : state) {
        const Windows windows;
        orvo2e->show();
        QApplication::processEvents();
        state.counters["MB"] = residentKilobytes() * 1024 / 1e6;
    }
}
BENCHMARK(createAllWindows)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
