/*
 * Measures what a caption text held by a CaptionWriter costs to extend, undo, correct and wrap
 * anew, on a short text and on one of about 50,000 lines. fill() builds the starting text, then
 * each benchmark changes it in a loop. A change is followed by a call of rowCount(), so that
 * layout put off until somebody asks for it falls into the same timed or untimed stretch as its
 * cause.
 */
#include "correction/WordChange.h"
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
    // Adds 20 lines fewer than asked: 100 gives 80, and the 20 of correctWord() gives none, which
    // leaves that text to its own loop. Less than 20 would ask for a list of negative size.
    writer.addLines(QStringList(lines - 20, sentence.left(30)));
    writer.buffer().rowCount();
}

// The undo in the pause takes the caption away again, so the text doesn't grow with the number of
// iterations.
void addCaption(benchmark::State &state)
{
    CaptionWriter writer;
    fill(writer, state.range(0), state.range(1));
    for (auto step : state) {
        writer.add({sentence.left(30)});
        benchmark::DoNotOptimize(writer.buffer().rowCount());
        state.PauseTiming();
        writer.undo();
        // Asked within the pause, or layout left over from the undo could be charged to the next
        // add.
        writer.buffer().rowCount();
        state.ResumeTiming();
    }
}

// The mirror image of addCaption(): here the caption is added and laid out in the pause, and the
// clock runs for taking it back.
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
        // The width grows with each step (1921, 1922, ...), so no step asks for the wrapping that
        // is already there.
        writer.setWrapping({fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 48), ++width});
        benchmark::DoNotOptimize(writer.buffer().rowCount());
    }
}

/// A word is corrected on a display of ten rows. The speaker has never paused: all captions run on, in long
/// lines or in many short ones.
void correctWord(benchmark::State &state)
{
    CaptionWriter writer;
    fill(writer, 20, true);
    // Replaces the rules from fill() as a whole: what isn't named here, such as runOn, goes back
    // to its default.
    if (state.range(1))
        writer.setRules({.fixedColumns = ColumnRules{.columns = 60}});
    for (int line = 0; line < state.range(0); ++line)
        writer.add({sentence.left(30)});
    writer.buffer().rowCount();
    WordCorrection correction{.target = sentence.left(4), .replacement = QStringLiteral("通訳"), .colour = 0};
    for (auto step : state) {
        int found = 0;
        // Starts ten rows above the end, so the text needs at least ten rows by now.
        writer.changeParagraphs(writer.buffer().placeOfRow(writer.buffer().rowCount() - 10),
                                [&](const QString &text, qsizetype from) {
                                    return withCorrection(text, from, correction, found);
                                });
        benchmark::DoNotOptimize(writer.buffer().rowCount());
        // Gives the next step something to find: 要約筆記 becomes 通訳 in one step, and 通訳 becomes 要約筆記
        // in the next.
        std::swap(correction.target, correction.replacement);
    }
}

BENCHMARK(addCaption)->ArgsProduct({{100, 50000}, {false, true}})->ArgNames({"lines", "runOn"});
BENCHMARK(undoCaption)->ArgsProduct({{100, 50000}, {false, true}})->ArgNames({"lines", "runOn"});
BENCHMARK(correctWord)
    ->ArgsProduct({{100, 50000}, {false, true}})
    ->ArgNames({"lines", "columns"})
    ->Unit(benchmark::kMillisecond);
BENCHMARK(layOutEverything)->Arg(100)->Arg(50000)->ArgNames({"lines"});

} // namespace

int main(int argc, char *argv[])
{
    // Has to be set before the application object exists, which picks its platform plugin when it
    // is built.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    installFontSubstitutes();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
