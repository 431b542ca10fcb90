#include "PhoneCrowd.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "main/Unit1.h"
#include "operators/Oshirase_qa.h"
#include "platform/Fonts.h"
#include "prerolls/Karaoke.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/Cp932.h"

#include <QTemporaryFile>

using namespace std::chrono_literals;

namespace {

const QString caption = QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。会場");
const QString richCaption =
    QStringLiteral("`rようやくひっき`s要約筆記は`1話の内容`0をその場で`2文字`0にして伝える通訳です。");

/// Notes how far each painted frame is from the moment at which what it shows should stand there.
class FrameWatch : public QObject
{
public:
    using Milliseconds = std::chrono::duration<double, std::milli>;
    /// How long after the start of all movement things stand where they are now.
    using Place = std::function<Milliseconds()>;

    explicit FrameWatch(Place place) : place(std::move(place)) {}

    std::size_t frames() const { return late.size(); }
    double punctualPercent()
    {
        const double usual = lateness(0.5);
        return 100.0 *
               std::count_if(late.begin(), late.end(),
                             [usual](double ms) { return std::abs(ms - usual) <= 4; }) /
               late.size();
    }
    /// How much later (ms) than usual the share of the frames is at most.
    double worstOf(double share) { return lateness(share) - lateness(0.5); }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        const auto due = place();
        if (event->type() == QEvent::Paint && due != last) {
            last = due;
            late.push_back(Milliseconds(SmoothScroll::Clock::now() - start - due).count());
        }
        return false;
    }

private:
    double lateness(double share)
    {
        std::sort(late.begin(), late.end());
        return late.at(std::min(late.size() - 1, std::size_t(late.size() * share)));
    }

    Place place;
    Milliseconds last{0};
    std::vector<double> late; // milliseconds, from any moment on
    const SmoothScroll::Time start = SmoothScroll::Clock::now();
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
/// all the time, in the next a notice runs over the captions, and then people read them on their phones. In
/// the last one they have readings, colours and an outline, on a projector of 3840 x 2160 at 200 %.
void minuteOfScrolling(benchmark::State &state)
{
    const Windows windows;
    prepareMainWindow({.icon = "", .readsResults = false});
    orvo2e->startupDelay.stop();
    orvo2e->RichEdit2->setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 45));
    orvo2e->PageControl1->hide();
    orvo2e->Image2->show();
    orvo2e->stage->screen.FramelessOn = true;
    orvo2e->setGeometry(QGuiApplication::screens()[state.range(5)]->geometry());
    // "縁取りする", "文字色・行内画を表示する。", "ルビを表示する。"
    for (QCheckBox *option : {orvo2e->CheckBox_qb_9, orvo2e->CheckBox_qb_32, orvo2e->CheckBox_qb_34})
        option->setChecked(state.range(5));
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
    std::optional<PhoneCrowd> audience;
    if (state.range(4))
        audience.emplace(static_cast<int>(state.range(4)), true);
    FrameWatch watch([&scroll = orvo2e->stage->captions.scroll] {
        const int way = scroll.ShownLineCount() * scroll.LinePitch() + scroll.offset();
        return way * (scroll.StepsPerLine() + 1) * FrameWatch::Milliseconds(30) / scroll.LinePitch();
    });
    FrameWatch tickerWatch([] {
        return -Foshirase_qa->Image2->textLeft() *
               FrameWatch::Milliseconds(Foshirase_qa->UpDown1->position()) /
               Foshirase_qa->UpDown2->position();
    });
    for (auto step : state) {
        Stage &stage = *orvo2e->stage;
        QTimer speaker;
        int spoken = 0;
        const auto speak = [&] {
            const SmoothScroll &scroll = stage.captions.scroll;
            if (scroll.ScrollTarget() - scroll.ShownLineCount() < 3)
                stage.ShowCaptionLine({QString::number(++spoken) + (state.range(5) ? richCaption : caption),
                                       1, CaptionSource::lan});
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
        if (state.range(3)) {
            Foshirase_qa->Edit1->setText(QString(200, u'休')); // longer than the minute
            Foshirase_qa->StartTelop();
        }
        QTimer::singleShot(1000, &watch, [&] {
            orvo2e->Image2->installEventFilter(&watch);
            Foshirase_qa->Image2->installEventFilter(&tickerWatch);
        });
        QTimer::singleShot(state.range(0) * 1000 + 1000, qApp, &QCoreApplication::quit);
        QApplication::exec();
    }
    std::sort(held.begin(), held.end());
    if (!held.empty()) {
        state.counters["correction_median_ms"] = held[held.size() / 2];
        state.counters["correction_worst_ms"] = held.back();
    }
    state.counters["pixels_across"] = orvo2e->stage->screen.picture().width();
    state.counters["frames"] = watch.frames();
    state.counters["punctual%"] = watch.punctualPercent();
    state.counters["p99_ms"] = watch.worstOf(0.99);
    state.counters["worst_ms"] = watch.worstOf(1);
    if (tickerWatch.frames() > 0) {
        state.counters["ticker_frames"] = tickerWatch.frames();
        state.counters["ticker_punctual%"] = tickerWatch.punctualPercent();
        state.counters["ticker_p99_ms"] = tickerWatch.worstOf(0.99);
        state.counters["ticker_worst_ms"] = tickerWatch.worstOf(1);
    }
}
BENCHMARK(minuteOfScrolling)
    ->ArgNames({"seconds", "karaoke", "corrected", "ticker", "phones", "projector"})
    ->Args({60, 0, 0, 0, 0, 0})
    ->Args({60, 1, 0, 0, 0, 0})
    ->Args({60, 0, 1, 0, 0, 0})
    ->Args({60, 0, 0, 1, 0, 0})
    ->Args({60, 0, 0, 0, 500, 0})
    ->Args({60, 0, 0, 0, 0, 1})
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    QTemporaryFile screens;
    if (!screens.open())
        return 1;
    screens.write(R"({"screens": [{"name": "desk", "width": 1920, "height": 1080},
                                  {"name": "projector", "x": 1920, "width": 3840, "height": 2160}]})");
    screens.close();
    qputenv("QT_QPA_PLATFORM", "offscreen:configfile=" + QFile::encodeName(screens.fileName()));
    qputenv("QT_SCREEN_SCALE_FACTORS", "projector=2");
    return runProgramBenchmarks(argc, argv);
}
