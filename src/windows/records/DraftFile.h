#pragma once

#include <QFutureWatcher>
#include <QThreadPool>

#include <functional>
#include <optional>

/// Keeps a text on the disk for a program that doesn't live to its end: in a file of this run, which is
/// written again and again, and goes when the text stands in another one. Nothing waits for the disk
/// meanwhile.
class DraftFile : public QObject
{
    Q_OBJECT

public:
    /// How the operator is told what can't be written.
    explicit DraftFile(const QString &content);

    bool isBusy() const { return saving.isRunning(); }
    /// The name is for the first time. The lines are made on a thread.
    void save(const QString &name, const std::function<QStringList()> &lines);
    /// What it holds stands in another file now.
    void drop();

signals:
    void failed();

private:
    QString write(const QString &name, const QStringList &lines);
    void tell();

    const QString content;
    QFutureWatcher<QString> saving;
    std::optional<QString> told; ///< where the last one went
    QString path;                ///< known to the thread
    QThreadPool thread;          ///< one, so that all happens in turn
};
