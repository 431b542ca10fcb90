#include "display/CaptionWriter.h"
#include "platform/Fonts.h"

#include <QGuiApplication>

#include <benchmark/benchmark.h>

namespace {

const QString sentence = QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。今日の会場");

/// A display of 1920 x 1080 with rows of 30 characters whose text has so many lines already.
void fill(CaptionWriter &writer, qint64 lines, bool runOn)
{
    writer.setRules({.runOn = runOn, .marks = runOn, .fixedColumns = {}});
    writer.setWrapping({fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 48), 1920});
    writer.addLines(QStringList(lines - 20, sentence.left(30)));
    writer.buffer().rowCount();
}

void addCaption(benchmark::State &state)
{
    CaptionWriter writer;
    fill(writer, state.range(0), state.range(1));
    for (auto step : state) {
        writer.add({sentence.left(30)});
        benchmark::DoNotOptimize(writer.buffer().rowCount());
        state.PauseTiming();
        writer.undo();
        writer.buffer().rowCount();
        state.ResumeTiming();
    }
}

void undoCaption(benchmark::State &state)
{
    CaptionWriter writer;
    fill(writer, state.range(0), state.range(1));
    for (auto step : state) {
        state.PauseTiming();
        writer.add({sentence.left(30)});
        writer.buffer().rowCount();
        state.ResumeTiming();
        writer.undo();
        benchmark::DoNotOptimize(writer.buffer().rowCount());
    }
}

/// What a new display font or width costs.
void layOutEverything(benchmark::State &state)
{
    CaptionWriter writer;
    fill(writer, state.range(0), true);
    int width = 1920;
    for (auto step : state) {
        writer.setWrapping({fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 48), ++width});
        benchmark::DoNotOptimize(writer.buffer().rowCount());
    }
}

BENCHMARK(addCaption)->ArgsProduct({{100, 50000}, {false, true}})->ArgNames({"lines", "runOn"});
BENCHMARK(undoCaption)->ArgsProduct({{100, 50000}, {false, true}})->ArgNames({"lines", "runOn"});
BENCHMARK(layOutEverything)->Arg(100)->Arg(50000)->ArgNames({"lines"});

} // namespace

int main(int argc, char *argv[])
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    installFontSubstitutes();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
