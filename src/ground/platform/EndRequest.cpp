#include "platform/EndRequest.h"

#ifdef Q_OS_WIN

EndRequest::EndRequest() = default; // there Qt closes the windows itself

#else
#include <QSocketNotifier>

#include <array>
#include <cerrno>
#include <csignal>
#include <fcntl.h>
#include <unistd.h>

namespace {

std::array<int, 2> ends; ///< of a pipe

/// The program can be in the middle of anything: it hears of the signal when it looks at the pipe.
void pass(int /*signal*/)
{
    const int error = errno;
    [[maybe_unused]] const ssize_t written = write(ends[1], "", 1);
    errno = error;
}

} // namespace

EndRequest::EndRequest()
{
    if (pipe2(ends.data(), O_CLOEXEC | O_NONBLOCK) != 0)
        return;
    auto *news = new QSocketNotifier(ends[0], QSocketNotifier::Read, this);
    connect(news, &QSocketNotifier::activated, this, [this, news] {
        news->setEnabled(false); // once is enough
        emit came();
    });
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
        if (std::signal(signal, pass) == SIG_IGN) // as nohup wants it
            std::signal(signal, SIG_IGN);
    }
}
#endif
