/*
 * Connects the exam buttons with file jobs that run in the background. Two buttons encipher the
 * record page or the display's text with the exam's password; another deciphers a file with it and
 * puts the lines on the stage, from where savePlain() writes them as plain text. Label5 is more
 * than a display: savePlain() reads from it whether something was loaded and which name to
 * propose.
 */
#include "records/ExamReader.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "records/LogFiles.h"
#include "stage/Stage.h"
#include "typing/ExamResult.h"

#include <QFileInfo>

namespace {

/// The password of the exam, which the organiser has typed on every PC.
QString examPassword()
{
    return orvo2e->Edit46->text();
}

// Made anew at each click, so that the file name comes from the examinee number and the time of
// that moment.
ExamResult resultNow()
{
    return {orvo2e->input->exams.ExamineeNumber, QDateTime::currentDateTime(), examPassword()};
}

} // namespace

ExamReader::ExamReader()
{
    connect(orvo2e->Button68, &QPushButton::clicked, this, [this] { // "★表出結果の手動保存"
        const QTextDocument *record = orvo2e->RichEdit3->document();
        if (record->isEmpty())
            showMessage(QStringLiteral("表出結果がありません。"));
        else
            saveEnciphered(resultNow().recordFileName(), record->toPlainText().split(u'\n'));
    });
    connect(orvo2e->Button69, &QPushButton::clicked, this, [this] { // "表示文の手動保存"
        saveEnciphered(resultNow().displayFileName(), orvo2e->stage->text().allLines());
    });
    connect(orvo2e->Button17, &QPushButton::clicked, this, &ExamReader::load);
    connect(orvo2e->Button7, &QPushButton::clicked, this, &ExamReader::savePlain);
    connect(&loading, &QFutureWatcherBase::finished, this, &ExamReader::show);
    connect(&enciphering, &QFutureWatcherBase::finished, this, [this] {
        if (!enciphering.result())
            tellUnwritable();
    });
    connect(&saving, &QFutureWatcherBase::finished, this, [this] {
        if (saving.result())
            orvo2e->Label5->setText(QFileInfo(saved).fileName());
        else
            tellUnwritable();
    });
}

void ExamReader::saveEnciphered(const QString &name, const QStringList &lines)
{
    // Only the last extension is replaced: "a.b.txt" would be proposed as "a.b手動保存.txt".
    const QString path =
        fileToSave(orvo2e, QFileInfo(name).completeBaseName() + QStringLiteral("手動保存.txt"));
    if (path.isEmpty())
        return;
    // No known password is given to compare with, so only an empty one brings the warning.
    warnOfKnownPassword(examPassword(), {});
    enciphering.setFuture(encipherToFile(path, lines, examPassword()));
}

void ExamReader::load()
{
    const QString path = fileToOpen(orvo2e, QStringLiteral("結果ログ【暗号化】.txt"),
                                    {QStringLiteral("結果ログ"), QStringLiteral("*.txt")});
    if (path.isEmpty())
        return;
    loaded = path;
    loading.setFuture(decipherFile(path, examPassword()));
}

void ExamReader::show()
{
    const std::optional<DecipheredLog> log = loading.result();
    // There are two ways to fail: no value means that the file could not be read as a log, a value
    // with another status that it was read but not deciphered. The message below depends on which
    // it was.
    const bool read = log && log->status == LogCipherStatus::Read;
    // Plain text can be saved only after a successful read; a failed one hides the button again,
    // although the stage keeps its earlier text.
    orvo2e->Button7->setVisible(read);
    if (!read) {
        orvo2e->Label5->setText(QStringLiteral("読み込みエラー"));
        log ? tellNotDeciphered() : tellUnreadable(loaded);
        return;
    }
    // This replaces the text of the display itself, which is also where savePlain() takes its
    // lines from.
    orvo2e->stage->ReplaceText(log->lines);
    orvo2e->Label5->setText(QFileInfo(loaded).fileName());
}

void ExamReader::savePlain()
{
    if (orvo2e->Label5->text() == u"保存なし") {
        showMessage(QStringLiteral("まず、暗号化した表出結果を読み込んでください。"));
        return;
    }
    const QString path = fileToSave(orvo2e, QStringLiteral("○復号化○") + orvo2e->Label5->text());
    if (path.isEmpty())
        return;
    // Kept apart from loaded, for the label that is set when the writing has succeeded.
    saved = path;
    saving.setFuture(saveText(path, orvo2e->stage->text().allLines().join(u'\n')));
}
