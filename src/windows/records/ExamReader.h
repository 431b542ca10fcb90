#pragma once

#include "text/LogCipher.h"

#include <QFutureWatcher>

#include <optional>

/// Reads the enciphered results of exams for the examiner, who can keep them as plain text. Also saves by
/// hand what ExamDesk saves by itself.
class ExamReader : public QObject
{
    Q_OBJECT

public:
    ExamReader();

private:
    void saveEnciphered(const QString &name, const QStringList &lines);
    void load();
    void show();
    void savePlain();

    QFutureWatcher<bool> enciphering;
    QFutureWatcher<bool> saving;
    QFutureWatcher<std::optional<DecipheredLog>> loading;
    QString loaded; ///< the file
    QString saved;
};
