#include "platform/SideProcess.h"

#include <array>
#include <cerrno>
#include <csignal>
#include <fcntl.h>
#include <poll.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace std::chrono_literals;

namespace {

constexpr char jobOption[] = "--side-process";
/// Where a side process finds them.
constexpr int itsSocket = 3;
constexpr int itsMemory = 4;

/// The message that asks whether it still lives, and its answer.
constexpr int stillThere = -1;
constexpr auto callInterval = 250ms;

std::vector<const SideJob *> &sideJobs()
{
    static std::vector<const SideJob *> all;
    return all;
}

/// It has no name that could stay behind, and takes room only where it is written. Nobody can shorten it:
/// that would end the program when it reads there.
int newMemory(size_t size)
{
    const int file = memfd_create("varnel", MFD_CLOEXEC | MFD_ALLOW_SEALING);
    if (ftruncate(file, off_t(size)) == 0 && fcntl(file, F_ADD_SEALS, F_SEAL_SHRINK) == 0)
        return file;
    close(file);
    return -1;
}

/// Below 0 when it can't be started. QProcess would copy the whole program first, which takes longer than a
/// frame, and posix_spawn() can't tie the process to the program.
pid_t spawn(const char *job, int socket, int memory)
{
    // NOLINTBEGIN(clang-analyzer-security.insecureAPI.vfork, clang-analyzer-unix.Vfork): only system calls
    const pid_t process = vfork();
    if (process != 0)
        return process;
    prctl(PR_SET_PDEATHSIG, SIGKILL); // with this thread; also when it hangs or is stopped
    setpgid(0, 0);                    // Ctrl+C is for the program alone
    dup2(socket, itsSocket);
    dup2(memory, itsMemory);
    closefrom(itsMemory + 1); // also what plug-ins have opened
    // The program that runs, though its file may have been replaced or removed.
    execl("/proc/self/exe", program_invocation_name, jobOption, job, nullptr);
    _exit(1);
    // NOLINTEND(clang-analyzer-security.insecureAPI.vfork, clang-analyzer-unix.Vfork)
}

/// All that can take time, from the start of the process to its end.
void keep(const char *job, int socket, int memoryFile, std::span<char> memory,
          const std::future<void> &isNeeded)
{
    const pid_t process = memory.empty() ? -1 : spawn(job, socket, memoryFile);
    close(socket);
    close(memoryFile);
    isNeeded.wait();
    if (process > 0) {
        kill(process, SIGKILL);
        while (waitpid(process, nullptr, 0) < 0 && errno == EINTR) {
        }
    }
    munmap(memory.data(), memory.size());
}

} // namespace

SideJob::SideJob(const char *name, int (*run)(int argc, char *argv[])) : name(name), run(run)
{
    sideJobs().push_back(this);
}

std::optional<int> runSideJob(int argc, char *argv[])
{
    const bool isSideProcess = argc == 3 && qstrcmp(argv[1], jobOption) == 0;
    for (const SideJob *job : sideJobs()) {
        if (isSideProcess && qstrcmp(argv[2], job->name) == 0)
            return job->run(argc, argv);
    }
    return {};
}

SideLink::SideLink()
{
    connect(&news, &QSocketNotifier::activated, this, &SideLink::read);
}

SideLink::~SideLink()
{
    news.setEnabled(false);
    close(int(news.socket()));
}

void SideLink::join(int socket, int memoryFile, size_t memorySize)
{
    news.setSocket(socket);
    news.setEnabled(true);
    void *start = mmap(nullptr, memorySize, PROT_READ | PROT_WRITE, MAP_SHARED, memoryFile, 0);
    if (start != MAP_FAILED)
        shared = {static_cast<char *>(start), memorySize};
}

void SideLink::lose()
{
    news.setEnabled(false);
    emit lost();
}

void SideLink::write(const SideMessage &message)
{
    const int socket = int(news.socket());
    if (::send(socket, &message, sizeof message, MSG_DONTWAIT | MSG_NOSIGNAL) < 0)
        shutdown(socket, SHUT_RDWR); // hundreds lie unread; read() will tell of the loss
}

/// One in each turn, however many there are.
void SideLink::read()
{
    SideMessage message;
    const ssize_t size = recv(int(news.socket()), &message, sizeof message, MSG_DONTWAIT);
    if (size == sizeof message)
        take(message);
    else if (size >= 0 || errno != EAGAIN)
        lose();
}

SideProcess::SideProcess(const SideJob &job, size_t memorySize)
{
    connect(&calling, &QTimer::timeout, this, &SideProcess::call);
    connect(this, &SideLink::lost, &calling, &QTimer::stop);
    std::array<int, 2> ends{};
    if (socketpair(AF_UNIX, SOCK_SEQPACKET | SOCK_CLOEXEC, 0, ends.data()) != 0)
        return; // it will never answer
    const int memoryFile = newMemory(memorySize);
    join(ends[0], memoryFile, memorySize);
    std::thread(keep, job.name, ends[1], memoryFile, memory(), isNeeded.get_future()).detach();
}

void SideProcess::watch(std::chrono::milliseconds patience)
{
    mostUnanswered = int(patience / callInterval);
    unanswered = 0;
    calling.start(callInterval);
}

/// Calls are counted, not seconds: it may be the program that stood still, or the whole PC.
void SideProcess::call()
{
    if (++unanswered > mostUnanswered)
        return lose();
    send(stillThere);
}

void SideProcess::take(const SideMessage &message)
{
    unanswered = 0;
    if (message.what != stillThere)
        emit received(message);
}

ProgramLink::ProgramLink()
{
    prctl(PR_SET_NAME, "varnel-side");
    join(itsSocket, itsMemory, size_t(lseek(itsMemory, 0, SEEK_END)));
    pollfd program{.fd = itsSocket, .events = 0, .revents = 0};
    if (memory().empty() || poll(&program, 1, 0) > 0) // the program ended before the tie was made
        _exit(1);
    // No destructors: they are where players hang.
    connect(this, &SideLink::lost, [] { _exit(0); });
}

void ProgramLink::take(const SideMessage &message)
{
    if (message.what == stillThere)
        send(stillThere);
    else
        emit received(message);
}
