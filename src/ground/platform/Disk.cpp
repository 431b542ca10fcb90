#include "platform/Disk.h"

#ifdef Q_OS_WIN

bool reachesDisk(QFileDevice &file)
{
    return file.flush();
}

void keepNames(const QString & /*folder*/)
{
}

#else
#include <cerrno>
#include <fcntl.h>
#include <unistd.h>

bool reachesDisk(QFileDevice &file)
{
    // Some systems of files can't tell.
    return file.flush() && (fsync(file.handle()) == 0 || errno == EINVAL || errno == ENOTSUP);
}

void keepNames(const QString &folder)
{
    const int descriptor = open(QFile::encodeName(folder).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0)
        return;
    fsync(descriptor);
    close(descriptor);
}
#endif
