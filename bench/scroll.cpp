#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Unit1.h"
#include "app/Windows.h"
#include "platform/Fonts.h"
#include "prerolls/Karaoke.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/Cp932.h"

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

/// Another operator corrects a word that stands on the display. Returns how long that holds the program.
double correctWord(int count)
{
    const QString words[] = {QStringLiteral("会場"), QStringLiteral("式場")};
    const QString text = words[count % 2] + u',' + words[(count + 1) % 2] + QStringLiteral(",false,0,8");
    const auto begin = SmoothScroll::Clock::now();
    emit orvo2e->team->transport.socket(Service::Correction)
        .received(toCp932(text), QHostAddress(QStringLiteral("10.0.0.5")));
    return std::chrono::duration<double, std::milli>(SmoothScroll::Clock::now() - begin).count();
}

/// A minute of a display of 1920 x 1080 with ten rows, while a caption comes in for every row. There are
/// 50,000 lines already. With karaoke the colour moves on twenty times a second; another minute is corrected
/// all the time.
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
    orvo2e->CheckBox66->setChecked(true); // "表示・送受信する。"
    orvo2e->stage->AddLines(QStringList(50000, caption));
    orvo2e->stage->captions.showEnd();
    orvo2e->show();

    std::vector<double> held;
    QTimer corrector;
    QObject::connect(&corrector, &QTimer::timeout,
                     [&held] { held.push_back(correctWord(static_cast<int>(held.size()))); });
    if (state.range(2))
        corrector.start(500);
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
    std::sort(held.begin(), held.end());
    if (!held.empty()) {
        state.counters["correction_median_ms"] = held[held.size() / 2];
        state.counters["correction_worst_ms"] = held.back();
    }
    state.counters["frames"] = watch.late.size();
    state.counters["punctual%"] = 100.0 * punctual / watch.late.size();
    state.counters["p99_ms"] = watch.late[watch.late.size() * 99 / 100] - median;
    state.counters["worst_ms"] = watch.late.back() - median;
}
BENCHMARK(minuteOfScrolling)
    ->ArgNames({"seconds", "karaoke", "corrected"})
    ->Args({60, 0, 0})
    ->Args({60, 1, 0})
    ->Args({60, 0, 1})
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
