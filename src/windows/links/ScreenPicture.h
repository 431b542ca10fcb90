#pragma once

#include <QFutureWatcher>

/// The picture that the audience sees, as a JPEG file. It is made on a thread of its own, and only if
/// somebody asks.
class ScreenPicture : public QObject
{
    Q_OBJECT

public:
    ScreenPicture();

    /// The screen shows something else now.
    void renew() { isNew = true; }
    /// Empty while the newest one is being made.
    QByteArray newest();
    /// The one before, if there is none yet.
    const QByteArray &last() const { return file; }

signals:
    void made();

private:
    QFutureWatcher<QByteArray> work;
    QByteArray file;
    bool isNew = true;
};
