/*
 * Reads, writes, enciphers and deciphers logs on other threads and hands back futures; the
 * remaining functions show the progress and outcome in labels and messages. A log is checked for
 * its size and then for the length of its lines before anyone gets it. The functions that show
 * something touch widgets, so they belong on the main thread, after or beside the job.
 */
#include "records/LogFiles.h"

#include "controls/Appearance.h"
#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "text/TextFile.h"

#include <QFileInfo>
#include <QtConcurrent>

namespace {

// A day has less than one million bytes, and a line of the display less than 5000. Text boxes, and whoever
// waits for them, can bear this much.
constexpr qint64 longestLog = 100'000'000;
constexpr qint64 longestNote = 2'000'000;
// In bytes, as logIn() measures the raw file before any decoding.
constexpr qsizetype longestLine = 200'000;

std::optional<QByteArray> contentOf(const QString &path, qint64 longest)
{
    QFile file(path);
    // The size is checked before reading, so that a huge file never gets into memory.
    if (file.size() > longest || !file.open(QIODevice::ReadOnly))
        return {};
    return file.readAll();
}

std::optional<QByteArray> logIn(const QString &path)
{
    std::optional<QByteArray> log = contentOf(path, longestLog);
    // For "ab\ncd" the first round finds the break at 2 and measures 2 bytes; the second starts at
    // 3, finds none, measures 5 - 3 = 2 and ends the loop. Without a log the loop is not entered.
    for (qsizetype start = 0, end = 0; log && end >= 0; start = end + 1) {
        end = log->indexOf('\n', start);
        if ((end < 0 ? log->size() : end) - start > longestLine)
            return {};
    }
    return log;
}

template<class Result>
LogCipherProgress progressOf(QPromise<Result> &work)
{
    // Holds the promise by reference, so it may be used only while the job that owns the promise
    // is running.
    return [&work](qsizetype done, qsizetype total) {
        // The total becomes known with the first step, so the range is set then.
        if (done == 1)
            work.setProgressRange(0, static_cast<int>(total));
        work.setProgressValue(static_cast<int>(done));
    };
}

} // namespace

QFuture<std::optional<QByteArray>> readLog(const QString &path)
{
    return QtConcurrent::run(logIn, path);
}

QFuture<std::optional<QByteArray>> readNote(const QString &path)
{
    return QtConcurrent::run(contentOf, path, longestNote);
}

QFuture<bool> saveText(const QString &path, const QString &text)
{
    return QtConcurrent::run([=] { return saveLines(path, text.split(u'\n')); });
}

QFuture<bool> encipherToFile(const QString &path, const QStringList &lines, const QString &password)
{
    // Taking a QPromise is what lets the job report its progress; everything else is captured by
    // copy, as the caller will have returned by then.
    return QtConcurrent::run([=](QPromise<bool> &work) {
        work.addResult(saveLines(path, encipherLines(lines, password, progressOf(work))));
    });
}

QFuture<std::optional<DecipheredLog>> decipherFile(const QString &path, const QString &password,
                                                   LogCipherForm form)
{
    return QtConcurrent::run([=](QPromise<std::optional<DecipheredLog>> &work) {
        const std::optional<QByteArray> file = logIn(path);
        work.addResult(file ? std::optional(decipherLines(linesOf(*file), password, form, progressOf(work)))
                            : std::nullopt);
    });
}

void showStatus(QLabel *label, const QString &text, const QColor &colour)
{
    label->setText(text);
    // The usual colour comes from the parent, because the label's own palette may still hold that
    // of an earlier status. The label therefore needs a parent.
    setColour(label, QPalette::WindowText,
              colour.isValid() ? colour : label->parentWidget()->palette().color(QPalette::WindowText));
}

void showProgress(const QFutureWatcherBase &work, QLabel *label)
{
    QObject::connect(&work, &QFutureWatcherBase::progressValueChanged, label, [&work, label](int done) {
        // Leaves the status that was set at the start until the first step is done.
        if (done > 0)
            showStatus(label, QStringLiteral("%1/%2").arg(done).arg(work.progressMaximum()), Qt::blue);
    });
}

void warnOfKnownPassword(const QString &password, const QString &known)
{
    if (password.isEmpty() || password == known)
        AddMessageLog(
            QStringLiteral("パスワードが初期値のままです。Varnelを持っている人は誰でも解読できます。"));
}

void tellUnreadable(const QString &path)
{
    // An empty result does not say why, so the cause is looked up afterwards: a file that is
    // readable is taken to have been refused for its size or its lines.
    AddMessageLog(QFileInfo(path).isReadable()
                      ? QStringLiteral("大きすぎるか、ログではないファイルなので、読み込めません。")
                      : QStringLiteral("指定したファイルがありません。"));
}

void tellUnwritable()
{
    showMessage(QStringLiteral("書き込みに失敗しました。保存できません。"));
}

void tellNotDeciphered()
{
    AddMessageLog(QStringLiteral("パスワードが違うか、ファイルに変更が加えられている。"));
}
