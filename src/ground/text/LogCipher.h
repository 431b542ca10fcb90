#pragma once

#include <QStringList>

#include <functional>

// The cipher for display logs and exam records: lines become as many lines that an ordinary text file
// in code page 932 can hold. One line carries a check character, which betrays a wrong password or
// a changed file. It keeps a record from curious eyes, not from someone who sets out to break it.

/// The forms of the cipher that can be read; only the newest is written.
enum class LogCipherForm { First = 1, Second, Newest };

enum class LogCipherStatus {
    Read = 0,
    /// Wrong password, wrong form or a changed file. The lines are there, but nobody should trust them.
    CheckFailed = 1,
    ForeignCheckCharacter = 1001,
    WrongCheckCharacter = 1002,
    NoCheckCharacter = 1003,
    NoCheckLine = 1004,
};

struct DecipheredLog
{
    LogCipherStatus status;
    QStringList lines;
};

/// Told after each line how many are done; a long log takes a while.
using LogCipherProgress = std::function<void(qsizetype done, qsizetype total)>;

QStringList encipherLines(const QStringList &lines, const QString &password,
                          const LogCipherProgress &progress = {});
DecipheredLog decipherLines(const QStringList &lines, const QString &password,
                            LogCipherForm form = LogCipherForm::Newest,
                            const LogCipherProgress &progress = {});
