#pragma once

#include "network/Allowance.h"

#include <QObject>

/// "表示設定などの保存・読込": settings in files. They hold the password, so nobody but their owner can read
/// them.
class SettingsFiles : public QObject
{
    Q_OBJECT

public:
    SettingsFiles();

    // What the partner asks for. The names are those of files in the program folder.

    void saveAs(const QString &name);
    void load(const QString &name);
    void saveForStart();

    /// Channel, group and name: what all settings end with when an operator saves them.
    static QStringList linesOfThisPc();

private:
    void askAndSave();
    void askAndLoad();
    void saveForStartWithChannel();
    bool mayWriteForPartner(const QString &path);
    bool write(const QString &path, const QStringList &linesOfFiles);
    bool read(const QString &path);

    /// Ten files at once, then one a minute: captions wait while one is written.
    Allowance ofPartner{{.bytesPerSecond = 1, .bytesAtOnce = 600, .leastBytes = 60}};
    bool hasTold = false;

    /// A file can name another one to load, but none that is being read.
    QStringList beingRead;
};
