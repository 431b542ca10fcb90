// How long a file with the settings of the whole program takes, and how often the display is drawn for it.

#include "settings/Settings.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/QuietOptions.h"
#include "app/Startup.h"
#include "app/Unit1.h"
#include "app/Windows.h"

#include <QRegularExpression>

namespace {

/// The program as it works, and another PC's settings that differ from its own.
struct Hall
{
    Hall()
    {
        prepareMainWindow({.icon = "", .showsDecryptionPage = false});
        orvo2e->Timer2.stop();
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

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
