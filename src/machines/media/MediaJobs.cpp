#include "media/MediaJobs.h"

#include "media/FilmProcess.h"
#include "media/SoundProcess.h"
#include "platform/Heap.h"
#include "platform/SideProcess.h"

#include <QGuiApplication>

namespace {

template<class Job>
int run()
{
    ProgramLink program;
    const Job job(program);
    return QGuiApplication::exec();
}

} // namespace

int runMediaJob(int argc, char *argv[])
{
    takeMemoryInLargePages();
    // Nothing of the desktop is needed here.
    qputenv("QT_QPA_PLATFORM", "minimal");
    qunsetenv("QT_QPA_PLATFORMTHEME");
    // Qt's usual backend ends the process where its plug-ins are missing. This one brings all it needs.
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND"))
        qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    const QGuiApplication application(argc, argv);
    return sideJob(argc, argv) == filmJob ? run<FilmProcess>() : run<SoundProcess>();
}
