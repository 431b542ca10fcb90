/*
 * Pins a library so that it is never unloaded; both systems' calls find only one already loaded,
 * and load nothing themselves.
 */
#include "platform/Libraries.h"

#include <QFile>

#ifdef Q_OS_WIN
#include <windows.h>
#else
#include <dlfcn.h>
#endif

void keepLoaded(const QString &path)
{
#ifdef Q_OS_WIN
    HMODULE library = nullptr;
    GetModuleHandleExW(GET_MODULE_HANDLE_EX_FLAG_PIN, reinterpret_cast<LPCWSTR>(path.utf16()), &library);
#else
    dlopen(QFile::encodeName(path).constData(), RTLD_NOW | RTLD_NOLOAD | RTLD_NODELETE);
#endif
}
