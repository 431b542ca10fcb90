#include "links/OutsidePrograms.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"

#include <QDesktopServices>
#include <QFileInfo>
#include <QProcess>
#include <QUrl>

namespace {

/// What the program is called where files have no such endings.
QString nativeName(const QString &name)
{
    if (name.endsWith(u".exe"))
        return name.chopped(4);
    return name.endsWith(u".bat") ? name.chopped(4) + QStringLiteral(".sh") : name;
}

} // namespace

QString outsideProgram(const QString &name)
{
    for (const QString &file : {nativeName(name), name}) {
        if (const QFileInfo program(programFile(file)); program.isFile())
            return program.filePath();
    }
    return {};
}

bool startOutsideProgram(const QString &name, const QStringList &arguments)
{
    const QString program = outsideProgram(name);
    // Scripts name what lies beside them.
    const QString folder = program.startsWith(ProgramFolder()) ? ProgramFolder() : QFileInfo(program).path();
    if (!program.isEmpty() && QProcess::startDetached(program, arguments, folder))
        return true;
    AddMessageLog(QStringLiteral("「%1」を起動できませんでした。").arg(name));
    return false;
}

void OpenUrlInBrowser(const QString &address)
{
    const QUrl url(address, QUrl::StrictMode);
    const bool isPage = url.scheme() == u"https" || url.scheme() == u"http";
    if (!isPage || !QDesktopServices::openUrl(url))
        AddMessageLog(QStringLiteral("ブラウザーで次のページを開いてください。\n") + address);
}
