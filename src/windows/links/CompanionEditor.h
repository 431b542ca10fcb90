#pragma once

#include <QLocalSocket>
#include <QTimer>

/// Quillpost, an editor beside this program, takes over all captions. It hears macros like "[Send(text)]",
/// each ended by a zero byte, on the local socket that has its name.
class CompanionEditor : public QObject
{
    Q_OBJECT

public:
    CompanionEditor();

private:
    void open();
    void recover();
    void send(const QString &caption);

    QLocalSocket editor;
    QByteArray unsent; ///< while the editor starts
    QTimer nextTry;
    int triesLeft = 0;
};
