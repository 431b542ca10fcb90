#pragma once

#include <QTimer>

/// A timer that runs while its interval is not 0. Setting the interval that it already has does not
/// start the interval anew.
class Timer : public QObject
{
    Q_OBJECT

public:
    explicit Timer(QObject *parent = nullptr, int interval = 0);

    int interval() const { return ticker.isActive() ? ticker.interval() : 0; }
    void setInterval(int milliseconds);
    void stop() { setInterval(0); }
    bool isRunning() const { return ticker.isActive(); }

signals:
    void timeout();

private:
    QTimer ticker;
};
