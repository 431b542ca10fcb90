// How soon a caption is on the wire, and how long sending holds the program.

#include "team/Team.h"
#include "LocalMembers.h"
#include "app/Windows.h"
#include "input/Input.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "options/Msg_box.h"
#include "platform/Fonts.h"

#include <QApplication>
#include <QElapsedTimer>
#include <QNetworkDatagram>
#include <QThread>

#include <benchmark/benchmark.h>

#include <algorithm>

namespace {

const QString caption = QStringLiteral("要約筆記は話の内容をその場で文字にして伝える通訳です。");

double median(std::vector<double> &times)
{
    std::nth_element(times.begin(), times.begin() + std::ptrdiff_t(times.size() / 2), times.end());
    return times[times.size() / 2];
}

/// All members are this PC; a plain socket stands for their displays.
void addMembers(int count)
{
    for (int slot = 1; slot <= count; ++slot)
        addLocalMember(slot);
}

/// From the end of typing, which shows the caption here too, to the first datagram at a member's socket.
void captionToWire(benchmark::State &state)
{
    QUdpSocket display;
    display.bind(QHostAddress::LocalHost, orvo2e->team->transport.port(Service::Display));
    addMembers(1);
    orvo2e->CheckBox22->setChecked(true); // "入力をＬＡＮに流す。"
    std::vector<double> times;
    QElapsedTimer clock;
    for (auto step : state) {
        clock.start();
        orvo2e->input->SendCaption(caption);
        if (!display.waitForReadyRead(1000)) {
            state.SkipWithError("the caption was lost");
            break;
        }
        times.push_back(double(clock.nsecsElapsed()) / 1000);
        while (display.hasPendingDatagrams())
            display.receiveDatagram();
    }
    if (!times.empty())
        state.counters["median_us"] = median(times);
}

/// Eight members, four copies and all pauses on, while somebody types: the longest time for which the
/// program could do nothing else.
void sendingHoldsTheProgram(benchmark::State &state)
{
    addMembers(8);
    orvo2e->CheckBox99->setChecked(true);   // "表示落ち防止(全員)"
    Fip_list->CheckBox72->setChecked(true); // "⑩追加・表示"
    Fip_list->CheckBox77->setChecked(true); // "①班内表示"
    Fip_list->CheckBox82->setChecked(true); // "②班内8人"
    QCoreApplication::processEvents();      // what the start left over
    std::vector<double> times;
    QElapsedTimer clock;
    const auto measure = [&](auto &&work) {
        clock.start();
        work();
        times.push_back(double(clock.nsecsElapsed()) / 1000);
    };
    for (auto step : state) {
        measure([] { orvo2e->team->SendDisplayLine(caption); });
        measure([] { orvo2e->team->monitorLines.SendMonitorLine(caption); });
        while (!orvo2e->team->transport.outbox.isEmpty()) {
            measure([] { QCoreApplication::processEvents(); });
            QThread::usleep(100);
        }
    }
    state.counters["median_us"] = median(times);
    std::sort(times.begin(), times.end());
    state.counters["99.9%_us"] = times[times.size() - 1 - times.size() / 1000];
    state.counters["longest_us"] = times.back();
}

} // namespace

BENCHMARK(captionToWire)->Iterations(2000);
BENCHMARK(sendingHoldsTheProgram)->Iterations(20);

int main(int argc, char *argv[])
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    installFontSubstitutes();
    const Windows windows;
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
