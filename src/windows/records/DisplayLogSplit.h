#pragma once

#include "platform/Timer.h"

#include <QFutureWatcher>

class LogDraft;

/// "定期的に消去(上チェックで分割保存も)する。": on a long day the beginning of the display's text goes into
/// a file now and then. What the audience sees stays where it is.
class DisplayLogSplit : public QObject
{
    Q_OBJECT

public:
    explicit DisplayLogSplit(LogDraft &draft);

    Timer nextCheck{nullptr, 600000};

private:
    static void showAmount();
    void check();
    void finish();
    void cut();

    LogDraft &draft;
    QFutureWatcher<QString> saving;
    int savedLines = 0;
};
