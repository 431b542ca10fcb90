// How long the windows take to be there, and what they cost in memory.

#include "app/Unit1.h"
#include "app/Windows.h"
#include "platform/Fonts.h"

#include <QApplication>
#include <QFile>

#include <benchmark/benchmark.h>

namespace {

double residentMegabytes()
{
    QFile status(QStringLiteral("/proc/self/statm"));
    if (!status.open(QIODevice::ReadOnly))
        return 0;
    return status.readAll().split(' ').value(1).toDouble() * 4096 / 1e6;
}

void createAllWindows(benchmark::State &state)
{
    for (auto _ : state) {
        const Windows windows;
        orvo2e->show();
        QApplication::processEvents();
        state.counters["MB"] = residentMegabytes();
    }
}
BENCHMARK(createAllWindows)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace

int main(int argc, char *argv[])
{
    const QApplication application(argc, argv);
    installFontSubstitutes();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
