/*
 * Measures the slide window and the display behind it: sending a page, filling a table frame,
 * loading long files, typing beside a film and keeping to timed pages. The benchmarks build a new
 * Hall each, which creates the windows, finishes the start and leaves a frameless display of 1920
 * x 1080. They then work through the program's own widgets, with clicks and key events. Where the
 * end of the work is a picture, they keep the event loop turning until the screen's cameToRest
 * signal tells that it is drawn.
 */
#include "LocalMembers.h"
#include "ProgramBench.h"
#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Dialogs.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "platform/ProgramFolder.h"
#include "slides/FrameRouting.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QElapsedTimer>
#include <QKeyEvent>
#include <QProcess>
#include <QTemporaryDir>
#include <QThread>

#include <algorithm>

namespace {

/// A hall's display, with its files in a folder of its own.
struct Hall
{
    // Declared before the windows, so destroyed after them: the files outlive whatever still uses
    // them.
    QTemporaryDir folder;
    Windows windows;

    Hall()
    {
        setProgramFolder(folder.path());
        prepareMainWindow({.icon = "", .readsResults = false});
        finishStartup();
        orvo2e->resize(1920, 1080);
        orvo2e->show();
        orvo2e->stage->frameless.ToggleFramelessDisplay();
        // Set again after the switch to frameless, so that the size measured doesn't depend on
        // what the switch does to the window.
        orvo2e->setGeometry(0, 0, 1920, 1080);
        QApplication::processEvents();
    }
};

// Taken from nanoseconds, because elapsed() gives whole milliseconds only: 2,500,000 ns become
// 2.5.
double milliseconds(const QElapsedTimer &clock)
{
    return double(clock.nsecsElapsed()) / 1e6;
}

// sendEvent delivers at once and straight to the widget, so the handlers have run when this
// returns, and the focus doesn't matter.
void press(int key)
{
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier);
        QApplication::sendEvent(F_slide_mae_qb->RichEdit3, &event);
    }
}

/// From F1 until the picture of the display is drawn anew: 30 outlined lines over a photograph. This PC does
/// the work of both: it sends the page to itself.
void pageToAnotherDisplay(benchmark::State &state)
{
    const Hall hall;
    QImage photograph(1920, 1080, QImage::Format_RGB32);
    for (int y = 0; y < photograph.height(); ++y) {
        // Three patterns that differ in each channel: the pixel at x = 300, y = 500 gets red 44,
        // green 244 and blue 150000 / 999 = 150. The largest product, 1919 * 1079, is far from
        // overflowing an int.
        for (int x = 0; x < photograph.width(); ++x)
            photograph.setPixel(x, y, qRgb(x % 256, y % 256, x * y / 999 % 256));
    }
    photograph.save(hall.folder.filePath(QStringLiteral("photograph.jpg")));
    SlidePage page{QStringLiteral("-,clWhite,photograph.jpg"), {}};
    for (int line = 0; line < 30; ++line)
        page.lines.append(
            QStringLiteral("お忙しい中お集まりいただきありがとうございます%1,%2,%3,24,clWhite,0,2")
                .arg(line)
                .arg(line / 15 * 900)
                .arg(line % 15 * 70));
    F_slide_mae_qb->roll.store(page);
    F_slide_mae_qb->CheckBox11->setChecked(false); // "自分に表示"
    orvo2e->team->transport.reopen(Service::Slide, QStringLiteral("127.0.0.1"));
    addLocalMember(1);
    for (auto step : state) {
        // Without a caption in between, the slide of the round before could still be up, and
        // shows() true from the first test on.
        orvo2e->stage->ShowCaptionLine({QStringLiteral("字幕")});
        QApplication::processEvents();
        bool isDrawn = false;
        const auto drawing =
            QObject::connect(&orvo2e->stage->screen, &Screen::cameToRest, [&isDrawn] { isDrawn = true; });
        QElapsedTimer clock;
        clock.start();
        F_slide_mae_qb->RichEdit3->mark(0);
        press(Qt::Key_F1);
        // Both conditions are needed: the screen can hold the slide before it is painted, and the
        // caption from above may come to rest after the connection is made.
        while (!orvo2e->stage->screen.shows(*F_slide_mae_qb->display) || !isDrawn) {
            QApplication::processEvents();
            if (clock.elapsed() > 5000)
                return state.SkipWithError("the page was lost");
        }
        // The lambda refers to isDrawn, which ends with this round.
        QObject::disconnect(drawing);
        // The library expects seconds here. With manual time, the caption that prepares a round
        // isn't counted.
        state.SetIterationTime(milliseconds(clock) / 1000);
    }
}
BENCHMARK(pageToAnotherDisplay)->Iterations(20)->UseManualTime()->Unit(benchmark::kMillisecond);

/// From Enter until the table of another PC has the result, with all of its frames filled. This PC does the
/// work of both.
void captionToAFrame(benchmark::State &state)
{
    const Hall hall;
    Ftabletennis1->CheckBox4->setChecked(true); // "入力を枠に振り分け表示"
    // SendCaption takes no frame number, so the frame has to be chosen just before its caption.
    for (int frame = 0; frame < frameCount; ++frame) {
        Ftabletennis1->routing->choose(frame);
        orvo2e->input->SendCaption(QStringLiteral("お忙しい中お集まり%1").arg(frame));
    }
    orvo2e->team->transport.reopen(Service::Display, QStringLiteral("127.0.0.1"));
    addLocalMember(1);
    orvo2e->CheckBox22->setChecked(true); // "入力をＬＡＮに流す。"
    const Stage &stage = *orvo2e->stage;
    for (auto step : state) {
        bool isReceived = false;
        bool isDrawn = false;
        // Context of both connections. Declared after the two flags, it is destroyed before them,
        // and takes the connections along on every way out of the round.
        QObject parts;
        QObject::connect(&stage, &Stage::captionReceived, &parts, [&] { isReceived = true; });
        // A rest before the caption has come back counts for nothing, such as one after drawing
        // something else; only a rest after captionReceived ends the wait.
        QObject::connect(&stage.screen, &Screen::cameToRest, &parts, [&] { isDrawn = isReceived; });
        QElapsedTimer clock;
        clock.start();
        orvo2e->input->SendCaption(QStringLiteral("3-0"));
        while (!isDrawn) {
            QApplication::processEvents();
            if (clock.elapsed() > 5000)
                return state.SkipWithError("the caption was lost");
        }
        state.SetIterationTime(milliseconds(clock) / 1000);
    }
}
BENCHMARK(captionToAFrame)->Iterations(50)->UseManualTime()->Unit(benchmark::kMillisecond);

// Loads a roll of 2000 pages with nine lines each, 18000 lines in all, then compares a step near
// its start with one near its end.
void rollOf2000Pages(benchmark::State &state)
{
    const Hall hall;
    QStringList lines;
    for (int page = 0; page < 2000; ++page) {
        lines.append(QStringLiteral("-----%1ページ：,clWhite").arg(page + 1));
        for (int line = 0; line < 8; ++line)
            lines.append(QStringLiteral("お忙しい中お集まりいただき,,r1,,,c,c,,,,"));
    }
    DialogAnswers answers;
    answers.fileName = hall.folder.filePath(QStringLiteral("long.sl1"));
    saveLines(answers.fileName, lines);
    F_slide_mae_qb->show();
    F_slide_mae_qb->PageControl1->setCurrentWidget(F_slide_mae_qb->TabSheet2);
    QApplication::processEvents();
    for (auto step : state) {
        F_slide_mae_qb->Button3->click(); // "読込"
        QApplication::processEvents();
    }
    // Covers the key's handlers and one pass over the events they leave behind, painting included
    // if it is already due.
    const auto move = [] {
        QElapsedTimer clock;
        clock.start();
        press(Qt::Key_F1);
        QApplication::processEvents();
        return milliseconds(clock);
    };
    // Not recorded, so that work done only at the first step doesn't count for the next one, which
    // is.
    move();
    state.counters["first_page_ms"] = move();
    // Counted from zero, the pages end at 1999. Again one step goes unrecorded before the one that
    // counts.
    F_slide_mae_qb->RichEdit3->mark(1998);
    move();
    state.counters["last_page_ms"] = move();
}
BENCHMARK(rollOf2000Pages)->Iterations(5)->Unit(benchmark::kMillisecond);

/// How long a key has to wait at worst, and as a rule, while a film fills a quarter of the display, or none
/// does.
void typingBesideAFilm(benchmark::State &state)
{
    const Hall hall;
    if (state.range(0)) {
        const QString film = hall.folder.filePath(QStringLiteral("film.avi"));
        // execute() waits until ffmpeg has ended, and gives a negative number if it can't be
        // started, which skips the benchmark too. The film's 20 seconds outlast the 5 that are
        // measured.
        if (QProcess::execute(QStringLiteral("ffmpeg"),
                              {"-loglevel", "error", "-f", "lavfi", "-i",
                               "testsrc=size=1280x720:rate=25:duration=20", "-c:v", "mpeg4", film}) != 0)
            return state.SkipWithError("ffmpeg makes the film");
        // 540 and 960 are half of each side of the display, hence a quarter of its area.
        F_slide_mae_qb->display->show({QStringLiteral("-,clWhite,,,,,,film.avi,play,100,100,540,960"), {}});
    }
    std::vector<double> times;
    for (auto step : state) {
        QElapsedTimer run;
        // A key that arrives during a pass of the event loop waits for its end, so the length of
        // each pass is noted. The sleep is outside the clock.
        for (run.start(); run.elapsed() < 5000;) {
            QElapsedTimer clock;
            clock.start();
            QApplication::processEvents();
            times.push_back(milliseconds(clock));
            QThread::usleep(200);
        }
    }
    std::sort(times.begin(), times.end());
    // Of 1000 sorted times this takes index 989, leaving the ten longest above it. With fewer than
    // 100 it is the longest itself.
    state.counters["99%_ms"] = times[times.size() - 1 - times.size() / 100];
    state.counters["longest_ms"] = times.back();
}
BENCHMARK(typingBesideAFilm)->Arg(0)->Arg(1)->Iterations(1)->Unit(benchmark::kMillisecond);

/// A minute of pages that come by their times, two a second: how late they are.
void timedRoll(benchmark::State &state)
{
    const Hall hall;
    constexpr int pages = 120, distance = 500; // milliseconds
    QStringList lines;
    // Makes 121 pages, one more than the wait below asks for. Page 3 is due 1.5 seconds after page
    // 0.
    for (int page = 0; page <= pages; ++page)
        lines << QStringLiteral("-%1").arg(page) + QString(13, u',') +
                     paddedTime(QTime(10, 0).addMSecs(page * distance))
              << QStringLiteral("お忙しい中お集まりいただき,20,20,36,clBlack");
    F_slide_mae_qb->roll = SlideRoll(lines);
    F_slide_mae_qb->BuildContentsList();
    std::vector<double> late;
    for (auto step : state) {
        QElapsedTimer clock;
        clock.start();
        // The size of the list is also the number of the page expected next, so further rests on
        // the same page add nothing. Page 4 at rest after 2012 ms is 2012 - 4 * 500 = 12 ms late.
        const auto drawing = QObject::connect(&orvo2e->stage->screen, &Screen::cameToRest, [&] {
            if (F_slide_mae_qb->roll.current() == int(late.size()))
                late.push_back(milliseconds(clock) - double(late.size() * distance));
        });
        F_slide_mae_qb->Button32->click(); // "始/次"
        // Sleeps until something happens, so that the waiting itself doesn't load the processor.
        while (late.size() < pages)
            QApplication::processEvents(QEventLoop::WaitForMoreEvents);
        QObject::disconnect(drawing);
    }
    std::sort(late.begin(), late.end());
    state.counters["late_ms"] = late[pages / 2];
    state.counters["latest_ms"] = late.back();
}
BENCHMARK(timedRoll)->Iterations(1)->Unit(benchmark::kMillisecond);

// Every fifth line is empty, beginning with the first, which leaves blocks of four lines. Each
// round reads the file again, so reading is part of the time.
void textBecomesSlides(benchmark::State &state)
{
    const Hall hall;
    QStringList text;
    for (int line = 0; line < 20000; ++line)
        text.append(line % 5 == 0 ? QString()
                                  : QStringLiteral("お忙しい中お集まりいただきありがとうございます"));
    DialogAnswers answers;
    answers.fileName = hall.folder.filePath(QStringLiteral("text.txt"));
    saveLines(answers.fileName, text);
    for (auto step : state)
        F_slide_mae_qb->Button34->click(); // "変換読込"
}
BENCHMARK(textBecomesSlides)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char *argv[])
{
    return runProgramBenchmarks(argc, argv);
}
