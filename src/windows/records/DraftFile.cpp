/*
 * Writes a text again and again to one file, on a pool of a single thread. Saves and drops run
 * there in the order they were asked for, and path is used nowhere else, so it needs no lock. The
 * result of a save comes back through the watcher to tell().
 */
#include "records/DraftFile.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "text/TextFile.h"

#include <QDir>
#include <QtConcurrent>

DraftFile::DraftFile(const QString &content) : content(content)
{
    thread.setMaxThreadCount(1);
    connect(&saving, &QFutureWatcherBase::finished, this, &DraftFile::tell);
}

void DraftFile::save(const QString &name, const std::function<QStringList()> &lines)
{
    saving.setFuture(QtConcurrent::run(&thread, [this, name, lines] { return write(name, lines()); }));
}

void DraftFile::drop()
{
    thread.start([this] {
        // Emptying path makes the next save choose a new file.
        if (!path.isEmpty())
            QFile::remove(std::exchange(path, {}));
    });
}

QString DraftFile::write(const QString &name, const QStringList &lines)
{
    if (!path.isEmpty() && saveLines(path, lines))
        return path;
    const QString other = saveSomewhere(name, lines);
    if (other.isEmpty())
        return {}; // the older one may still stand there
    // The old file goes only after the new one is written, so a copy remains throughout.
    if (!path.isEmpty())
        QFile::remove(path);
    return path = other;
}

void DraftFile::tell()
{
    const QString file = saving.result();
    if (file.isEmpty())
        emit failed();
    // Repeated results are told once; the first one differs from the unset told even if it is
    // empty.
    if (std::exchange(told, file) == file)
        return;
    if (file.isEmpty())
        AddMessageLog(
            QStringLiteral("【警告】%1を途中保存できません。保存先の空きを確認してください。").arg(content));
    else if (QFileInfo(file).dir() != QDir(ProgramFolder()))
        AddMessageLog(QStringLiteral("【警告】保存先に書けないので、%1を次のファイルに途中保存しています。\n")
                          .arg(content) +
                      file);
}
