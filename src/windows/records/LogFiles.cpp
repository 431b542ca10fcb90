#include "records/LogFiles.h"

#include "app/MessageLog.h"
#include "controls/Look.h"
#include "controls/Messages.h"
#include "text/TextFile.h"

#include <QtConcurrent>

namespace {

constexpr qint64 longestInBox = 20'000'000; // bytes; a day has less than one million

template<class Result>
LogCipherProgress progressOf(QPromise<Result> &work)
{
    return [&work](qsizetype done, qsizetype total) {
        if (done == 1)
            work.setProgressRange(0, static_cast<int>(total));
        work.setProgressValue(static_cast<int>(done));
    };
}

} // namespace

QFuture<std::optional<QByteArray>> readForBox(const QString &path)
{
    return QtConcurrent::run([path]() -> std::optional<QByteArray> {
        QFile file(path);
        if (file.size() > longestInBox || !file.open(QIODevice::ReadOnly))
            return {};
        return file.readAll();
    });
}

QFuture<bool> saveText(const QString &path, const QString &text)
{
    return QtConcurrent::run([=] { return saveLines(path, text.split(u'\n')); });
}

QFuture<bool> encipherToFile(const QString &path, const QStringList &lines, const QString &password)
{
    return QtConcurrent::run([=](QPromise<bool> &work) {
        work.addResult(saveLines(path, encipherLines(lines, password, progressOf(work))));
    });
}

QFuture<std::optional<DecipheredLog>> decipherFile(const QString &path, const QString &password,
                                                   LogCipherForm form)
{
    return QtConcurrent::run([=](QPromise<std::optional<DecipheredLog>> &work) {
        const std::optional<QStringList> lines = loadLines(path);
        work.addResult(lines ? std::optional(decipherLines(*lines, password, form, progressOf(work)))
                             : std::nullopt);
    });
}

void showStatus(QLabel *label, const QString &text, const QColor &colour)
{
    label->setText(text);
    setColour(label, QPalette::WindowText, colour);
}

void showProgress(const QFutureWatcherBase &work, QLabel *label)
{
    QObject::connect(&work, &QFutureWatcherBase::progressValueChanged, label, [&work, label](int done) {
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

void tellUnreadable()
{
    AddMessageLog(QStringLiteral("指定したファイルがありません。"));
}

void tellUnwritable()
{
    showMessage(QStringLiteral("書き込みに失敗しました。保存できません。"));
}

void tellNotDeciphered()
{
    AddMessageLog(QStringLiteral("パスワードが違うか、ファイルに変更が加えられている。"));
}
