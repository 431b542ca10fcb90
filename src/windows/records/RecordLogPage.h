#pragma once

#include "controls/LongText.h"
#include "records/DisplayLog.h"

#include <QFutureWatcher>

#include <optional>

class QLabel;
class TFlog_viewer1;

/// "記録用ログ作成": joins the files into which a day's log was split, and makes it a text for readers.
class RecordLogPage : public QObject
{
    Q_OBJECT

public:
    explicit RecordLogPage(TFlog_viewer1 &form);

private:
    void load();
    void join();
    bool agreesToJoin(const LogPart &part);
    bool joinsContinuation(const QStringList &lines);
    void rewrite(QLabel *progress, QStringList (*pass)(const QStringList &));
    void save();
    void clear();
    void finish();
    void setBusy(bool busy);

    TFlog_viewer1 &form;
    LongText record;
    QFutureWatcher<std::optional<LogPart>> loading;
    QFutureWatcher<QStringList> rewriting;
    QFutureWatcher<bool> saving;
    QString loaded; ///< the file
    QString saved;
    /// Counts the lines while the text is rewritten.
    QLabel *progress = nullptr;
    /// The box still explains the page.
    bool RecordHelpShown = true;
};
