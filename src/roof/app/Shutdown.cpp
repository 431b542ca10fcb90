/*
 * Saves what the program still holds, finishes the team and only then turns to the user, so an
 * unanswered dialog here delays neither. A file that saveSomewhere can put nowhere goes to the
 * list of unsaved ones, and saveByHand offers it once more. The drafts outlive the end if one of
 * these files stays unsaved.
 */
#include "app/Shutdown.h"

#include "app/ExitFiles.h"
#include "controls/Messages.h"
#include "input/Input.h"
#include "links/PlugIn.h"
#include "main/Unit1.h"
#include "platform/ProgramFolder.h"
#include "records/Records.h"
#include "team/Team.h"
#include "text/TextFile.h"

#include <QDir>

namespace {

/// Nobody may be there to confirm a notice that nothing depends on: the program ends all the same.
constexpr int noticeSeconds = 20;

/// Only the user can make room, or knows of a memory stick.
bool saveByHand(const ExitFile &file)
{
    const QString question = QStringLiteral("「%1」をどこにも保存できませんでした。\n"
                                            "保存先を選びますか？「いいえ」をクリックすると失われます。");
    // A cancelled choice or a failed write leads back to the question; only a "No" gives the file
    // up.
    while (askYesNo(question.arg(file.name))) {
        const QString path = fileToSave(orvo2e, file.name);
        if (!path.isEmpty() && saveLines(path, file.lines))
            return true;
    }
    return false;
}

} // namespace

void shutDown()
{
    emit orvo2e->endBegins();
    const QStringList unclosed = PlugIn::UnloadPlugins();
    QStringList elsewhere;
    std::vector<ExitFile> unsaved;
    for (const ExitFile &file : exitFiles()) {
        const QString path = saveSomewhere(file.name, file.lines);
        if (path.isEmpty())
            unsaved.push_back(file);
        else if (QFileInfo(path).dir() != QDir(ProgramFolder()))
            elsewhere += path;
    }
    orvo2e->team->finish();

    if (!elsewhere.isEmpty())
        showMessage(QStringLiteral("%1に書けないので、次のファイルに保存しました。\n\n%2")
                        .arg(ProgramFolder(), elsewhere.join(u'\n')));
    // A true answer takes the file off the list, so the drafts go only when nothing is left on it.
    std::erase_if(unsaved, saveByHand);
    if (unsaved.empty()) {
        orvo2e->records->draft.drop();
        orvo2e->input->exams.dropDrafts();
    }
    for (const QString &missing : unclosed)
        showMessage(missing, noticeSeconds);
}
