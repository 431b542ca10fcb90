#include "LocalMembers.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/Cp932.h"

#include <QElapsedTimer>
#include <QInputMethodEvent>
#include <QNetworkDatagram>

namespace {

/// The program as it stands after its start, with the input box in front.
class Operator
{
public:
    Operator()
    {
        prepareMainWindow({.icon = "", .readsResults = false});
        finishStartup();
        orvo2e->CheckBox8->setChecked(false); // every caption is a line that scrolls in
        rest();
    }

    /// An input method shows one more character of a conversion, or commits it.
    static void convert(const QString &reading, const QString &commit = {})
    {
        QInputMethodEvent event(reading, {});
        event.setCommitString(commit);
        QApplication::sendEvent(orvo2e->RichEdit1, &event);
    }
    static void press(Qt::Key key, const QString &text = {})
    {
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier, text);
            QApplication::sendEvent(orvo2e->RichEdit1, &event);
        }
    }
    /// Brings the display to the end of its text, where nothing moves.
    static void rest()
    {
        orvo2e->stage->captions.showEnd();
        QApplication::processEvents();
    }

private:
    Windows windows;
};

/// Waits until a widget has painted something that is new by the given test.
class PaintWatch : public QObject
{
public:
    PaintWatch(QWidget *widget, std::function<bool()> isNew) : isNew(std::move(isNew))
    {
        widget->installEventFilter(this);
    }
    void wait()
    {
        seen = false;
        while (!seen)
            QApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        seen = seen || (event->type() == QEvent::Paint && isNew());
        return false;
    }

private:
    std::function<bool()> isNew;
    bool seen = false;
};

double millisecondsOf(const std::function<void()> &action)
{
    QElapsedTimer clock;
    clock.start();
    action();
    return static_cast<double>(clock.nsecsElapsed()) / 1e6;
}

/// Times actions one by one: the slowest counts, for an operator feels each of them.
void report(benchmark::State &state, std::vector<double> times)
{
    std::sort(times.begin(), times.end());
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["worst_ms"] = times.back();
}

void fromKeyToCharacter(benchmark::State &state)
{
    const Operator someone;
    PaintWatch box(orvo2e->RichEdit1->viewport(), [] { return true; });
    std::vector<double> times;
    for (auto step : state) {
        times.push_back(millisecondsOf([&box] {
            Operator::press(Qt::Key_A, QStringLiteral("a"));
            box.wait();
        }));
        if (times.size() % 30 == 0)
            Operator::press(Qt::Key_Return);
    }
    report(state, times);
}
BENCHMARK(fromKeyToCharacter)->Iterations(300)->Unit(benchmark::kMillisecond);

void fromEnterToFirstFrame(benchmark::State &state)
{
    const Operator someone;
    PaintWatch display(orvo2e->Image1, [] { return orvo2e->stage->captions.scroll.offset() > 0; });
    std::vector<double> times;
    for (auto step : state) {
        Operator::convert({}, QStringLiteral("本日は晴れています。"));
        Operator::rest();
        times.push_back(millisecondsOf([&display] {
            Operator::press(Qt::Key_Return);
            display.wait();
        }));
        Operator::rest();
    }
    report(state, times);
}
BENCHMARK(fromEnterToFirstFrame)->Iterations(20)->Unit(benchmark::kMillisecond);

/// Nine people type at once, each in a line of their own on the display. How long does one of their keys take
/// to the frame that shows it? A tick of the scroll timer lasts 30 ms.
void fromParallelKeyToFrame(benchmark::State &state)
{
    const Operator someone;
    orvo2e->resize(1280, 1000);           // a row for everybody
    orvo2e->CheckBox67->setChecked(true); // "行数・行間を自動調整"
    orvo2e->CheckBox83->setChecked(true); // "入力過程表示"
    orvo2e->stage->AddLines(QStringList(state.range(0), QStringLiteral("要約筆記は通訳です。")));
    Operator::rest();
    const auto address = [](int slot) { return QStringLiteral("10.0.0.%1").arg(slot + 1); };
    for (int slot = 1; slot <= MemberTable::size; ++slot)
        orvo2e->team->memberList.admit(slot, address(slot), QStringLiteral("入力%1").arg(slot));

    const auto type = [&address](int writer, const QString &text) {
        if (writer == 0)
            Operator::convert(text);
        else
            emit orvo2e->team->transport.socket(Service::EightMonitor)
                .received(toCp932(typedTextText({address(writer), text})), QHostAddress(address(writer)));
    };
    QString typed;
    PaintWatch display(orvo2e->Image1, [&typed] { return orvo2e->stage->captions.text().contains(typed); });
    std::vector<double> times;
    int keys = 0;
    for (auto step : state) {
        const int writer = keys % ParallelLines::writers;
        typed = QStringLiteral("%1人目%2").arg(writer).arg(keys);
        const double time = millisecondsOf([&] {
            type(writer, typed);
            display.wait();
        });
        if (keys++ >= ParallelLines::writers) // the first key opens a line, which scrolls in
            times.push_back(time);
    }
    report(state, times);
}
BENCHMARK(fromParallelKeyToFrame)
    ->ArgName("lines")
    ->Arg(100)
    ->Arg(50000)
    ->Iterations(900)
    ->Unit(benchmark::kMillisecond);

/// Ten minutes at 600 characters each, as fast as they go, with eight members who watch every key.
void tenMinutesOfTyping(benchmark::State &state)
{
    const Operator someone;
    orvo2e->CheckBox22->setChecked(true);
    orvo2e->team->transport.moveTo(QStringLiteral("127.0.0.1"), 0);
    for (int slot = 1; slot <= MemberTable::size; ++slot)
        addLocalMember(slot, QStringLiteral("127.0.0.%1").arg(slot + 1));
    QUdpSocket lastMember;
    lastMember.bind(QHostAddress(QStringLiteral("127.0.0.9")), 6711);
    int captions = 0;
    const QString line = QStringLiteral("本日はお忙しい中お集まりいただきありがとう");
    for (auto step : state) {
        for (int minute = 0; minute <= 10; ++minute) {
            // The first minute only warms up.
            if (minute == 1)
                state.counters["before_kB"] = residentKilobytes();
            for (int typed = 0; typed < 600; typed += 20) {
                for (int length = 1; length <= 20; ++length) {
                    Operator::convert(line.left(length));
                    QApplication::processEvents();
                }
                Operator::convert({}, line.left(20));
                Operator::press(Qt::Key_Return);
                QApplication::processEvents();
                for (; lastMember.hasPendingDatagrams(); ++captions)
                    lastMember.receiveDatagram();
            }
        }
        Operator::rest();
    }
    state.counters["after_kB"] = residentKilobytes();
    state.counters["captions"] = captions;
}
BENCHMARK(tenMinutesOfTyping)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
