#include "media/MediaJobs.h"

#include "media/FilmProcess.h"
#include "media/SoundProcess.h"
#include "media/SoundServer.h"
#include "platform/Heap.h"

#include <QAudioDevice>
#include <QGuiApplication>
#include <QMediaDevices>

#include <unistd.h>

namespace {

/// Newer versions of Qt make no player before the sound server has answered. Where that hangs, the process
/// begins anew without it.
void leaveHangingSound(char *argv[])
{
    const auto answers = [] {
        QMediaDevices::defaultAudioOutput();
        return true;
    };
    if (askSoundServer(answers))
        return;
    qputenv("PULSE_SERVER", "none");
    execv("/proc/self/exe", argv);
}

template<class Job>
int run(int argc, char *argv[])
{
    takeMemoryInLargePages();
    // Nothing of the desktop is needed here.
    qputenv("QT_QPA_PLATFORM", "minimal");
    qunsetenv("QT_QPA_PLATFORMTHEME");
    // Qt's usual backend ends the process where its plug-ins are missing. This one brings all it needs.
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND"))
        qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    const QGuiApplication application(argc, argv);
    // Older ones ask when there is a film. They would never notice a server that came back after a first
    // question.
    if (std::is_same_v<Job, FilmProcess> && QT_VERSION >= QT_VERSION_CHECK(6, 5, 0))
        leaveHangingSound(argv);
    ProgramLink program;
    const Job job(program);
    return QGuiApplication::exec();
}

} // namespace

const SideJob filmJob("film", run<FilmProcess>);
const SideJob soundJob("sound", run<SoundProcess>);
