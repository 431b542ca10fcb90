#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Unit1.h"
#include "app/Windows.h"
#include "platform/Fonts.h"
#include "prerolls/Karaoke.h"
#include "stage/Stage.h"

#include <QElapsedTimer>

using namespace std::chrono_literals;

namespace {

const QString caption = QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。会場");

/// Notes how far each painted frame is from the moment at which the rows should stand where they are.
class FrameWatch : public QObject
{
public:
    explicit FrameWatch(const SmoothScroll &watched) : scroll(watched) {}

    std::vector<double> late; // milliseconds

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        const int way = scroll.ShownLineCount() * scroll.LinePitch() + scroll.offset();
        if (event->type() == QEvent::Paint && way != lastWay) {
            const auto now = SmoothScroll::Clock::now();
            if (lastWay == 0) {
                start = now;
                startWay = way;
            }
            lastWay = way;
            const int steps = scroll.StepsPerLine() + 1;
            const auto due =
                start + (way - startWay) * steps * SmoothScroll::Clock::duration(30ms) / scroll.LinePitch();
            late.push_back(std::chrono::duration<double, std::milli>(now - due).count());
        }
        return false;
    }

private:
    const SmoothScroll &scroll;
    SmoothScroll::Time start;
    int startWay = 0;
    int lastWay = 0;
};

/// A minute of a display of 1920 x 1080 with ten rows, while a caption comes in for every row. With karaoke
/// the colour moves on twenty times a second.
void minuteOfScrolling(benchmark::State &state)
{
    const Windows windows;
    prepareMainWindow({.icon = "", .showsDecryptionPage = false});
    orvo2e->Timer2.stop();
    orvo2e->RichEdit2->setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 45));
    orvo2e->PageControl1->hide();
    orvo2e->Image2->show();
    orvo2e->stage->screen.FramelessOn = true;
    orvo2e->setGeometry(0, 0, 1920, 1080);
    orvo2e->Edit8->setText(QStringLiteral("10"));
    orvo2e->Edit12->setText(QStringLiteral("108"));
    orvo2e->CheckBox8->setChecked(false);
    orvo2e->show();

    FrameWatch watch(orvo2e->stage->captions.scroll);
    for (auto step : state) {
        Stage &stage = *orvo2e->stage;
        QTimer speaker;
        const auto speak = [&] {
            const SmoothScroll &scroll = stage.captions.scroll;
            if (scroll.ScrollTarget() - scroll.ShownLineCount() < 3)
                stage.ShowCaptionLine({caption, 1, CaptionSource::lan});
        };
        QObject::connect(&speaker, &QTimer::timeout, speak);
        speaker.start(700);
        speak();
        speak();
        QTimer singer;
        QObject::connect(&singer, &QTimer::timeout,
                         [] { Fkaraoke->TrackBar1->setValue(Fkaraoke->TrackBar1->value() + 2); });
        if (state.range(1)) {
            Fkaraoke->CheckBox58->setChecked(true);
            singer.start(50);
        }
        QTimer::singleShot(1000, &watch, [&] { orvo2e->Image2->installEventFilter(&watch); });
        QTimer::singleShot(state.range(0) * 1000 + 1000, qApp, &QCoreApplication::quit);
        QApplication::exec();
    }
    std::sort(watch.late.begin(), watch.late.end());
    const auto median = watch.late[watch.late.size() / 2];
    const auto punctual = std::count_if(watch.late.begin(), watch.late.end(),
                                        [&](double ms) { return std::abs(ms - median) <= 4; });
    state.counters["frames"] = watch.late.size();
    state.counters["punctual%"] = 100.0 * punctual / watch.late.size();
    state.counters["p99_ms"] = watch.late[watch.late.size() * 99 / 100] - median;
    state.counters["worst_ms"] = watch.late.back() - median;
}
BENCHMARK(minuteOfScrolling)
    ->ArgNames({"seconds", "karaoke"})
    ->Args({60, 0})
    ->Args({60, 1})
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
