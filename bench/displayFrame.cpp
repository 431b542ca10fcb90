// What one scroll frame costs, beside one plain copy of the canvas's bytes.

#include "display/DisplayRenderer.h"
#include "platform/Fonts.h"

#include <QGuiApplication>

#include <benchmark/benchmark.h>

#include <cstring>

namespace {

/// A full HD display on a screen of this sharpness.
QImage canvasOf(qreal pixelRatio)
{
    // The size is in device pixels, 3840 x 2160 at a ratio of 2. With the ratio set below,
    // painters still see 1920 x 1080.
    QImage canvas(QSize(1920, 1080) * pixelRatio, QImage::Format_RGB32);
    canvas.setDevicePixelRatio(pixelRatio);
    return canvas;
}

// The yardstick for the other benchmarks: it moves as many bytes as the canvas has, 3840 * 2160 *
// 4 = 33,177,600 at 200 %.
void copyOfTheCanvas(benchmark::State &state, qreal pixelRatio)
{
    QImage canvas = canvasOf(pixelRatio);
    // A deep copy. With a plain assignment both images would share their bytes until bits()
    // detached them inside the timed loop.
    const QImage source = canvas.copy();
    for (auto _ : state) {
        std::memcpy(canvas.bits(), source.constBits(), size_t(source.sizeInBytes()));
        // Makes the compiler treat the copied bytes as used, so that it can't drop the memcpy.
        benchmark::ClobberMemory();
    }
}

/// Ten rows of 30 full-width characters glide by; the eleventh comes in.
void scrollFrame(benchmark::State &state, const DisplayOptions &options, const QString &row)
{
    QImage canvas = canvasOf(options.row.pixelRatio);
    DisplayRenderer renderer;
    DisplayFrame frame;
    // Eleven rows, each with a different last character: ０ to ９, then the full-width colon that
    // follows ９ in Unicode. No row can pass for another.
    for (int i = 0; i <= 10; ++i)
        frame.rows.append(row + QChar(u'０' + i));
    // Draws the text once before the clock runs, so the loop measures frames whose rows the
    // renderer has already seen.
    renderer.draw(options, frame, canvas);
    for (auto _ : state) {
        // With a pitch of 108 the offset runs 2, 4, ... 106, 0. The rows stay the same when it
        // wraps, so no text is new.
        frame.offset = (frame.offset + 2) % options.linePitch;
        renderer.draw(options, frame, canvas);
    }
}

/// The frame in which a new row comes in, which is the only one that draws text.
void frameWithNewRow(benchmark::State &state, const DisplayOptions &options, const QString &row)
{
    QImage canvas = canvasOf(options.row.pixelRatio);
    DisplayRenderer renderer;
    DisplayFrame frame;
    for (int i = 0; i <= 10; ++i)
        frame.rows.append(row);
    int count = 0;
    for (auto _ : state) {
        // The growing number makes the last row a text that hasn't been drawn before, while the
        // ten above it stay as they are.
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
    // Copied after the font and the pitch are set, as are the other variants below, so they differ
    // from plain only in what is set on them.
    DisplayOptions full = plain;
    full.row.codes = full.row.ruby = full.row.outline = true;
    full.row.outlineColour = Qt::darkBlue;

    const QString plainRow = QStringLiteral("本日は総会にお越しいただき、誠にありがとうございます。それで");
    // Goes with the options in full, the only ones here that switch on codes and ruby.
    const QString codedRow = QStringLiteral(
        "`rほんじつ`s本日は`1`rそうかい`s総会`0にお越しいただき、`2誠に`0ありがとうございます。それで");
    DisplayOptions vertical = plain;
    vertical.row.vertical = true;
    DisplayOptions picture = plain;
    picture.backgroundPicture = QImage(1600, 1200, QImage::Format_RGB32);
    picture.backgroundPicture.fill(Qt::darkGreen);

    // RegisterBenchmark keeps copies of the arguments. The loop below can therefore change the
    // ratio of the same four option sets for its second pass without touching what the first pass
    // registered.
    const auto measure = [](const std::string &name, auto &&...arguments) {
        benchmark::RegisterBenchmark(name.c_str(), arguments...)
            ->Unit(benchmark::kMicrosecond)
            ->Repetitions(15)
            ->ReportAggregatesOnly();
    };
    for (const qreal pixelRatio : {1., 2.}) {
        const std::string scale = pixelRatio == 1 ? "100 %, " : "200 %, ";
        // Must come before the calls of measure(), which copy the options as they are at that
        // moment.
        for (DisplayOptions *options : {&plain, &full, &vertical, &picture})
            options->row.pixelRatio = pixelRatio;
        measure(scale + "memcpy of the canvas", copyOfTheCanvas, pixelRatio);
        measure(scale + "scroll frame, plain rows", scrollFrame, plain, plainRow);
        measure(scale + "scroll frame over a background picture", scrollFrame, picture, plainRow);
        measure(scale + "scroll frame, colours, ruby and outline", scrollFrame, full, codedRow);
        measure(scale + "scroll frame, vertical", scrollFrame, vertical, plainRow);
        measure(scale + "new row, plain", frameWithNewRow, plain, plainRow);
        measure(scale + "new row, colours, ruby and outline", frameWithNewRow, full, codedRow);
        measure(scale + "new row, vertical", frameWithNewRow, vertical, plainRow);
    }
    benchmark::Initialize(&argc, argv);
    // Runs what has been registered by now, so the loop above has to come first.
    benchmark::RunSpecifiedBenchmarks();
}
