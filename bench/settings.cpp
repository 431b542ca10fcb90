// How long a file with the settings of the whole program takes, and how often the display is drawn for it.

#include "settings/Settings.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "input/Fkey_memo_qa.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "options/QuietOptions.h"
#include "prerolls/Genkou_mae.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/Cp932.h"

#include <QElapsedTimer>
#include <QEventLoop>
#include <QRegularExpression>
#include <QTimer>

namespace {

/// The program as it works, and another PC's settings that differ from its own.
struct Hall
{
    Hall()
    {
        prepareMainWindow({.icon = "", .readsResults = false});
        orvo2e->startupDelay.stop();
        orvo2e->show();
        own = orvo2e->settings->text.WriteDisplaySettings();
        others = own;
        // ticks that rule nothing out, fonts, colours, numbers
        others.replaceInStrings(QRegularExpression(QStringLiteral("^(00009|00016|00119|00155):\\d+")),
                                QStringLiteral("\\1:20"));
        others.replaceInStrings(QRegularExpression(QStringLiteral("^(00008|00023|00120):-?\\d+")),
                                QStringLiteral("\\1:255"));
        others.replaceInStrings(QStringLiteral("!fsbold"), QStringLiteral("fsbold"));
        orvo2e->StartupReady = true;
    }

    const Windows windows;
    QStringList own;
    QStringList others;
};

/// Counts the pictures that the display shows.
class Pictures : public QObject
{
public:
    explicit Pictures(QWidget *display) { display->installEventFilter(this); }

    int count = 0;

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() != QEvent::Paint)
            return false;
        ++count;
        return false;
    }
};

void loadFile(benchmark::State &state)
{
    Hall hall;
    QApplication::processEvents();
    Pictures pictures(orvo2e->Image1);
    bool others = false;
    for (auto _ : state) {
        const QuietOptions quiet;
        orvo2e->settings->text.ApplyDisplaySettings((others = !others) ? hall.others : hall.own);
    }
    pictures.count = 0;
    {
        const QuietOptions quiet;
        orvo2e->settings->text.ApplyDisplaySettings(hall.others);
    }
    QApplication::processEvents();
    state.counters["pictures"] = pictures.count;
}
BENCHMARK(loadFile)->Unit(benchmark::kMillisecond)->Iterations(20);

void wait(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}

double medianOf(std::vector<double> &values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

/// Notes how long the audience waits for each frame.
class FrameWatch : public QObject
{
public:
    /// How much longer than usual (ms) the latest frame took, since the last call.
    double latest()
    {
        const double usual = medianOf(gaps);
        return std::exchange(gaps, {}).back() - usual;
    }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::Paint) {
            gaps.push_back(double(last.nsecsElapsed()) / 1e6);
            last.start();
        }
        return false;
    }

private:
    std::vector<double> gaps;
    QElapsedTimer last;
};

/// The partner sends the settings of all windows, line by line, while captions scroll over this display. Its
/// latest frame is compared with that of a quiet moment just before.
void captionsWhileABatchComes(benchmark::State &state)
{
    Hall hall;
    orvo2e->team->memberList.admit(1, QStringLiteral("10.0.0.5"), QStringLiteral("相手"));
    for (QWidget *window :
         std::initializer_list<QWidget *>{Fmoni8_qa, Frenraku_qa, Ffkey_memo_qa, Fgenkou_mae})
        window->show();
    orvo2e->PageControl1->hide();
    orvo2e->Image2->show();
    orvo2e->stage->screen.FramelessOn = true;
    orvo2e->setGeometry(0, 0, 1920, 1080);
    // The display keeps its form, or the frames of before and after can't be compared.
    for (QStringList *lines : {&hall.own, &hall.others})
        lines->removeIf([](const QString &line) {
            return !line.startsWith(u"999") && (line < u"00035" || line.startsWith(u"00171"));
        });
    Stage &stage = *orvo2e->stage;
    stage.AddLines(
        QStringList(1000, QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。会場")));
    stage.captions.showEnd();
    orvo2e->show();
    QTimer speaker;
    QObject::connect(&speaker, &QTimer::timeout, [&stage] {
        if (stage.captions.scroll.ScrollTarget() - stage.captions.scroll.ShownLineCount() < 3)
            stage.AddLines({QStringLiteral("それでは始めます。")});
    });
    speaker.start(300);
    wait(1000);

    const auto hear = [](const QString &text) {
        emit orvo2e->team->transport.socket(Service::Monitor)
            .received(toCp932(text), QHostAddress(QStringLiteral("10.0.0.5")));
    };
    FrameWatch watch;
    orvo2e->Image2->installEventFilter(&watch);
    std::vector<double> quiet;
    std::vector<double> during;
    for (auto _ : state) {
        wait(2000);
        quiet.push_back(watch.latest());
        for (const QString &line : during.size() % 2 ? hall.own : hall.others) {
            hear(QStringLiteral("$set$") + line);
            wait(3);
        }
        hear(QStringLiteral("$end$"));
        wait(300);
        during.push_back(watch.latest());
    }
    state.counters["latest_quiet_ms"] = medianOf(quiet);
    state.counters["latest_ms"] = medianOf(during);
    state.counters["worst_ms"] = during.back();
}
BENCHMARK(captionsWhileABatchComes)->Iterations(9)->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
