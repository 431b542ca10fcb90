#pragma once

#include "platform/Timer.h"

#include <QStringList>

/// Settings on their way to the partner's PC, which applies each batch as a whole.
class SettingsSender : public QObject
{
    Q_OBJECT

public:
    /// The timer sets the pace at which all settings go out.
    explicit SettingsSender(Timer &pace);

    /// One batch at once; while all settings go out, right behind them: two batches would mix at the partner.
    void send(const QStringList &lines);
    /// All settings of this PC, a line each so many milliseconds.
    void sendAll(int interval);

signals:
    /// Tells the operator how far it is.
    void progressed(const QString &state);

private:
    void askForDisplaySize();
    void sendNext();
    void finish(const QString &state);

    Timer &pace;
    QStringList unsent;
    QString receiver;
    QList<QStringList> waiting;
};
