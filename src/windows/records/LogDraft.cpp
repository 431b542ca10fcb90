#include "records/LogDraft.h"

#include "app/Unit1.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "stage/Stage.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QDir>
#include <QtConcurrent>

namespace {

/// The display starts with so many lines of its own.
constexpr int linesAtStart = 21;

/// The counts of characters stand in the titles of four pages while "一分間の文字数表示" is on.
QStringList characterCounts()
{
    const auto title = [](QWidget *page) {
        return orvo2e->PageControl1->tabText(orvo2e->PageControl1->indexOf(page));
    };
    return {QStringLiteral("--１分間の文字数の自動保存-------"),
            QStringLiteral("直前の入力文字数    :") + title(orvo2e->TabSheet12),
            QStringLiteral("1分最大値           :") + title(orvo2e->partner),
            QStringLiteral("10分の平均値の表示  :") + title(orvo2e->TabSheet2),
            QStringLiteral("10分の平均値の最大値:") + title(orvo2e->TabSheet3),
            QStringLiteral("---------------------------------")};
}

} // namespace

DisplayLog displayLog()
{
    const bool enciphers = orvo2e->CheckBox34->isChecked(); // "暗号化する。"
    return {orvo2e->stage->text().allLines(),
            enciphers ? std::optional(orvo2e->Edit2->text()) : std::nullopt};
}

DisplayLog finalLog()
{
    DisplayLog log = displayLog();
    if (orvo2e->CheckBox44->isChecked())
        log.lines += characterCounts();
    if (log.lines.size() <= linesAtStart)
        return {};
    if (!log.password)
        log.lines += logEnd.toString();
    return log;
}

LogDraft::LogDraft()
{
    thread.setMaxThreadCount(1);
    const auto age = [this] { isOld = true; };
    connect(orvo2e->stage.get(), &Stage::textChanged, this, age);
    connect(orvo2e->CheckBox34, &QCheckBox::toggled, this, age); // "暗号化する。"
    connect(&timer, &Timer::timeout, this, &LogDraft::save);
    connect(&saving, &QFutureWatcherBase::finished, this, &LogDraft::tell);
}

void LogDraft::save()
{
    // "Varnel終了時に自動保存する。"
    if (!isOld || saving.isRunning() || !orvo2e->CheckBox39->isChecked())
        return;
    isOld = false;
    if (const DisplayLog log = finalLog(); !log.lines.isEmpty())
        saving.setFuture(QtConcurrent::run(&thread, [this, log] { return write(log); }));
}

void LogDraft::drop()
{
    thread.start([this] {
        if (!path.isEmpty())
            QFile::remove(std::exchange(path, {}));
    });
}

QString LogDraft::write(const DisplayLog &log)
{
    const QStringList lines = log.fileLines();
    if (!path.isEmpty() && saveLines(path, lines))
        return path;
    const QString other =
        saveSomewhere(fileStamp(QDateTime::currentDateTime()) + QStringLiteral(".txt"), lines);
    if (other.isEmpty())
        return {}; // the older one may still stand there
    if (!path.isEmpty())
        QFile::remove(path);
    return path = other;
}

void LogDraft::tell()
{
    const QString file = saving.result();
    isOld = isOld || file.isEmpty();
    const bool isKnown = std::exchange(told, file) == file;
    if (isKnown || QFileInfo(file).dir() == QDir(ProgramFolder()))
        return;
    AddMessageLog(
        file.isEmpty()
            ? QStringLiteral("【警告】表示文を途中保存できません。保存先の空きを確認してください。")
            : QStringLiteral("【警告】保存先に書けないので、表示文を次のファイルに途中保存しています。\n") +
                  file);
}
