#pragma once

#include <QSocketNotifier>
#include <QTimer>

#include <algorithm>
#include <chrono>
#include <future>
#include <optional>
#include <span>

/// What the program and a side process tell each other; its job gives the numbers their meaning.
struct SideMessage
{
    int what = 0; ///< from 0 on
    int first = 0;
    int second = 0;
};

/// Joins the program and a side process: messages, and memory that both see. Neither ever waits for the
/// other.
class SideLink : public QObject
{
    Q_OBJECT

public:
    ~SideLink() override;

    template<class What>
    void send(What what, int first = 0, int second = 0)
    {
        write({int(what), first, second});
    }
    /// Empty when the system has none to give; the link is lost then.
    std::span<char> memory() const { return shared; }

signals:
    // Whoever hears one of them may delete the link.
    void received(const SideMessage &message);
    void lost();

protected:
    SideLink();
    void join(int socket, int memoryFile, size_t memorySize);
    void lose();
    virtual void take(const SideMessage &message) = 0;

private:
    void write(const SideMessage &message);
    void read();

    QSocketNotifier news{QSocketNotifier::Read};
    std::span<char> shared;
};

/// What a side process is for. Each job is a global object of its own: its process finds it by the name.
struct SideJob
{
    SideJob(const char *name, int (*run)(int argc, char *argv[]));

    const char *name;
    int (*run)(int argc, char *argv[]); ///< its main()
};

/// Every main() asks it first: a side process does its job there and ends with the result.
std::optional<int> runSideJob(int argc, char *argv[]);

/// The program once more, without windows, for a job that may crash or hang. It is lost when it ends or stops
/// answering, and what it says or writes is as little to be trusted as the files that it reads. It ends with
/// this object, and with the program, however that ends.
class SideProcess : public SideLink
{
public:
    SideProcess(const SideJob &job, size_t memorySize);

    /// From now on it may be silent only so long.
    void watch(std::chrono::milliseconds patience);
    /// A message with bytes. They travel in the memory, so it is the first one, and the only one of its kind.
    template<class What>
    void sendBytes(What what, const QByteArray &bytes)
    {
        const size_t size = std::min<size_t>(bytes.size(), memory().size());
        std::copy_n(bytes.begin(), size, memory().begin());
        send(what, int(size));
    }

private:
    void take(const SideMessage &message) override;
    void call();

    std::promise<void> isNeeded; ///< its end tells the thread that keeps the process
    QTimer calling;
    int unanswered = 0;
    int mostUnanswered = 0;
};

/// In a side process: its end of the link.
class ProgramLink : public SideLink
{
public:
    ProgramLink();

    QByteArray bytesOf(const SideMessage &message) const { return {memory().data(), message.first}; }

private:
    void take(const SideMessage &message) override;
};
