#pragma once

#include <QFutureWatcher>

#include <chrono>

/// The picture that the audience sees, as a JPEG file. It is made on a thread of its own, and only if
/// somebody asks.
class ScreenPicture : public QObject
{
    Q_OBJECT

public:
    using Clock = std::chrono::steady_clock;

    ScreenPicture();

    /// The screen shows something else now.
    void renew() { isNew = true; }
    /// What the screen showed at that time or later; empty while it is being made.
    QByteArray newest(Clock::time_point since);
    /// The one before, if there is none yet.
    const QByteArray &last() const { return file; }

signals:
    void made();

private:
    QFutureWatcher<QByteArray> work;
    QByteArray file;
    Clock::time_point begun; ///< the work
    Clock::time_point taken; ///< the picture in the file
    bool isNew = true;
};
