#pragma once

#include "text/LogCipher.h"

#include <QFutureWatcher>

#include <optional>

/// The enciphered results of exams: a candidate's PC saves them by hand too, an examiner's PC reads them back
/// and keeps them as plain text.
class ExamRecords : public QObject
{
    Q_OBJECT

public:
    ExamRecords();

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
