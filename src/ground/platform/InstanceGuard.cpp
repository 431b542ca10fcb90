#include "platform/InstanceGuard.h"

#include <QDir>
#include <QStandardPaths>

#ifdef Q_OS_WIN
#include <windows.h>

InstanceGuard::InstanceGuard(const QString &name)
    : handle(reinterpret_cast<qintptr>(CreateMutexW(nullptr, TRUE, reinterpret_cast<LPCWSTR>(name.utf16())))),
      otherRuns(GetLastError() != ERROR_SUCCESS)
{
}

InstanceGuard::~InstanceGuard()
{
    if (handle)
        CloseHandle(reinterpret_cast<HANDLE>(handle));
}

#else
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

/// Every copy holds the lock shared; only the first can have had it alone for a moment.
InstanceGuard::InstanceGuard(const QString &name)
{
    QString folder = QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation);
    if (folder.isEmpty())
        folder = QDir::tempPath();
    const QString file = QStringLiteral("%1/%2-%3.lock").arg(folder, name).arg(getuid());
    const int descriptor =
        open(QFile::encodeName(file).constData(), O_RDWR | O_CREAT | O_CLOEXEC | O_NOFOLLOW, 0600);
    handle = descriptor;
    if (descriptor < 0)
        return;
    otherRuns = flock(descriptor, LOCK_EX | LOCK_NB) != 0;
    flock(descriptor, LOCK_SH | LOCK_NB);
}

InstanceGuard::~InstanceGuard()
{
    if (handle >= 0)
        close(static_cast<int>(handle));
}

#endif
