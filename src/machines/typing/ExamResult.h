#pragma once

#include <QDateTime>
#include <QStringList>

#include <optional>

/// The two files that an exam leaves behind: the record of what was typed when, and the display's text.
struct ExamResult
{
    QString candidate;
    QDateTime time;
    /// No password: the results are saved as plain text.
    std::optional<QString> password;

    QString recordFileName() const;
    QString displayFileName() const;
    /// The lines as the file holds them.
    QStringList fileLines(const QStringList &lines) const;

private:
    QString fileName(const QString &mark, const QString &content) const;
};
