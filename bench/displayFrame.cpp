// What one scroll frame costs, beside one plain copy of the canvas's bytes.

#include "display/DisplayRenderer.h"
#include "platform/Fonts.h"

#include <QGuiApplication>

#include <benchmark/benchmark.h>

#include <cstring>

namespace {

QImage canvas(1920, 1080, QImage::Format_RGB32);

void copyOfTheCanvas(benchmark::State &state)
{
    const QImage source = canvas.copy();
    for (auto _ : state) {
        std::memcpy(canvas.bits(), source.constBits(), size_t(source.sizeInBytes()));
        benchmark::ClobberMemory();
    }
}

/// Ten rows of 30 full-width characters glide by; the eleventh comes in.
void scrollFrame(benchmark::State &state, const DisplayOptions &options, const QString &row)
{
    DisplayRenderer renderer;
    DisplayFrame frame;
    for (int i = 0; i <= 10; ++i)
        frame.rows.append(row + QChar(u'０' + i));
    for (auto _ : state) {
        frame.offset = (frame.offset + 2) % options.linePitch;
        renderer.draw(options, frame, canvas);
    }
}

/// The frame in which a new row comes in, which is the only one that draws text.
void frameWithNewRow(benchmark::State &state, const DisplayOptions &options, const QString &row)
{
    DisplayRenderer renderer;
    DisplayFrame frame;
    for (int i = 0; i <= 10; ++i)
        frame.rows.append(row);
    int count = 0;
    for (auto _ : state) {
        frame.rows.last() = row + QString::number(++count);
        renderer.draw(options, frame, canvas);
    }
}

} // namespace

int main(int argc, char *argv[])
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    installFontSubstitutes();

    DisplayOptions plain;
    plain.row.font = fontOf(QStringLiteral("ＭＳ ゴシック"), 46);
    plain.linePitch = 1080 / 10;
    DisplayOptions full = plain;
    full.row.codes = full.row.ruby = full.row.outline = true;
    full.row.outlineColour = Qt::darkBlue;

    const QString plainRow = QStringLiteral("本日は総会にお越しいただき、誠にありがとうございます。それで");
    const QString codedRow = QStringLiteral(
        "`rほんじつ`s本日は`1`rそうかい`s総会`0にお越しいただき、`2誠に`0ありがとうございます。それで");
    const auto measure = [](const char *name, auto &&...arguments) {
        benchmark::RegisterBenchmark(name, arguments...)
            ->Unit(benchmark::kMicrosecond)
            ->Repetitions(15)
            ->ReportAggregatesOnly();
    };
    measure("memcpy of the canvas", copyOfTheCanvas);
    measure("scroll frame, plain rows", scrollFrame, plain, plainRow);
    measure("scroll frame, colours, ruby and outline", scrollFrame, full, codedRow);
    measure("new row, plain", frameWithNewRow, plain, plainRow);
    measure("new row, colours, ruby and outline", frameWithNewRow, full, codedRow);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
