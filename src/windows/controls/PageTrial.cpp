#include "controls/PageTrial.h"

#include "controls/PageView.h"

#include <QApplication>

#include <ctime>

using namespace std::chrono_literals;

namespace {

/// Captions stand still while the program itself does it. Seconds of work: a busy PC takes longer.
constexpr int longestWork = 1;

int tryPage(int argc, char *argv[])
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qunsetenv("QT_QPA_PLATFORMTHEME");
    const QApplication application(argc, argv);
    QApplication::setApplicationName(QStringLiteral("Varnel")); // names the folder of the user's pictures
    PageView view;
    view.resize(1920, 1080); // like a hall's screen
    view.show();
    ProgramLink program;
    QObject::connect(&program, &ProgramLink::received, [&program, &view](const SideMessage &order) {
        const std::clock_t begin = std::clock();
        view.showPage(program.bytesOf(order));
        view.document()->pageCount(); // lays out what is out of sight, too
        view.grab(); // letters that lie on one another are laid out fast, and drawn for minutes
        if (std::clock() - begin > longestWork * CLOCKS_PER_SEC)
            return QApplication::quit();
        program.send(0);
    });
    return QApplication::exec();
}

const SideJob pageJob("page", tryPage);

} // namespace

PageTrial::PageTrial(const QByteArray &page) : process(pageJob, page.size() + 1)
{
    connect(&process, &SideProcess::received, this, [this] { emit ended(true); });
    connect(&process, &SideProcess::lost, this, [this] { emit ended(false); });
    process.watch(5s);
    process.sendBytes(0, page);
}
