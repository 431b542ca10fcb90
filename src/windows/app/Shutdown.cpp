#include "app/Shutdown.h"

#include "app/ExitFiles.h"
#include "app/Unit1.h"
#include "controls/Messages.h"
#include "platform/ProgramFolder.h"
#include "team/Team.h"
#include "text/TextFile.h"
#include "text/Times.h"

namespace {

/// Nobody may be there to confirm a notice: the program ends all the same.
constexpr int noticeSeconds = 20;

/// The names of those that could not be written.
QStringList saveLogs()
{
    QStringList unwritten;
    for (const ExitFile &file : exitFiles()) {
        const QString name = fileStamp(QDateTime::currentDateTime()) + file.ending;
        if (saveNewFile(ProgramFolder() + name, file.lines).isEmpty())
            unwritten += name;
    }
    return unwritten;
}

} // namespace

void shutDown()
{
    emit orvo2e->endBegins();
    const QStringList unwritten = saveLogs();
    orvo2e->team->finish();

    if (!unwritten.isEmpty())
        showMessage(QStringLiteral("次のファイルを保存できませんでした。\n%1\n\n保存先：%2")
                        .arg(unwritten.join(u'\n'), ProgramFolder()),
                    noticeSeconds);
}
