// Whether the colour follows a song from the karaoke pre-roll in time, up to its end.

#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "main/Unit1.h"
#include "prerolls/Karaoke.h"
#include "stage/Stage.h"
#include "text/Times.h"

using namespace std::chrono_literals;
using Clock = std::chrono::steady_clock;

namespace {

constexpr auto beat = 200ms;
constexpr int beatsInLine = 20;

/// A new line of lyrics every four seconds; on every beat the colour goes on a little.
QString song(int seconds)
{
    QStringList roll;
    // 600 seconds make beats 0 to 2999. Beat 7 sets the colour to 35 and beat 19 to 95; beat 20,
    // at four seconds, brings the next line.
    for (int i = 0; i * beat < seconds * 1s; ++i) {
        const QString time = recordTime(QTime(0, 0).addMSecs(int((i * beat).count())));
        if (i % beatsInLine == 0)
            roll << time + QStringLiteral(",歌,さくら　さくら　やよいの空は")
                 << time + QStringLiteral(",歌,$next$");
        else
            roll << time + QStringLiteral(",,%1").arg(5 * (i % beatsInLine));
    }
    return roll.join(u'\n');
}

/// Notes how late each colour reaches the screen.
class Singer : public QObject
{
public:
    // Beat n is due at start + n * beat, so the Singer has to be made right before the song is
    // started.
    const Clock::time_point start = Clock::now();
    std::vector<double> late; // milliseconds

    Singer()
    {
        connect(Fkaraoke->TrackBar1, &QSlider::valueChanged, this, [this] { ++beats; });
        orvo2e->Image2->installEventFilter(this);
    }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        // exchange() hands back the beat painted last and stores the present one, so only the
        // first paint after a beat counts. Beats that pass without a paint between them give one
        // entry, measured against the latest: beat 10 painted after 2016 ms is 16 ms late.
        if (event->type() == QEvent::Paint && std::exchange(painted, beats) != beats)
            late.push_back(
                std::chrono::duration<double, std::milli>(Clock::now() - start - beats * beat).count());
        return false;
    }

private:
    int beats = -1; // the first is at the start
    int painted = -1;
};

// Takes a copy, so that sorting leaves the caller's list in the order of the song.
double middle(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

void tenMinuteSong(benchmark::State &state)
{
    const Windows windows;
    prepareMainWindow({.icon = "", .readsResults = false});
    orvo2e->startupDelay.stop();
    orvo2e->PageControl1->hide();
    orvo2e->Image2->show();
    orvo2e->stage->screen.FramelessOn = true;
    orvo2e->setGeometry(0, 0, 1920, 1080);
    orvo2e->CheckBox8->setChecked(false);
    orvo2e->show();
    Fkaraoke->CheckBox58->setChecked(true);
    Fkaraoke->RichEdit1->setPlainText(song(int(state.range(0))));
    // valueChanged comes only with a real change. Were the slider already where the first beat
    // puts it, that beat would be missed and all later ones counted one too low.
    Fkaraoke->TrackBar1->setValue(2);
    std::vector<double> late;
    for (auto step : state) {
        Singer singer;
        Fkaraoke->Button32->click();
        QTimer::singleShot(state.range(0) * 1000, qApp, &QCoreApplication::quit);
        QApplication::exec();
        late = singer.late;
    }
    // A minute has 300 beats. Half the list is the limit, so that the first and the last stretch
    // never overlap.
    const auto minute =
        std::min<std::ptrdiff_t>(std::ptrdiff_t(1min / beat), std::ptrdiff_t(late.size() / 2));
    state.counters["changes"] = double(late.size());
    state.counters["drift_ms"] =
        middle({late.end() - minute, late.end()}) - middle({late.begin(), late.begin() + minute});
    // Only now, as the drift above needs the order of time.
    std::sort(late.begin(), late.end());
    state.counters["median_ms"] = middle(late);
    state.counters["p99_ms"] = late[late.size() * 99 / 100];
    state.counters["worst_ms"] = late.back();
}
BENCHMARK(tenMinuteSong)->Arg(600)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
