#pragma once

#include <QDateTime>
#include <QStringList>

#include <optional>

/// The supervised typing exam. "★" anywhere in a line starts its first part, "★★" the second,
/// "★★★" ends it; in between every finished line is recorded with the seconds that it took.
class Exam
{
public:
    enum class Marker { None, First, Second, End };

    /// What a finished line adds to the record and to the display.
    struct Step
    {
        Marker marker = Marker::None;
        QStringList record;
        QStringList shown;
    };

    bool isRunning() const { return part != Marker::None; }

    /// The candidate's number stands in the head of every part; results of a plain record have no head.
    Step finishLine(const QString &line, const QDateTime &now, const std::optional<QString> &candidate);
    /// What a line adds to the record that wasn't finished by Enter. Its stars are text.
    QStringList addLine(const QString &line, const QDateTime &now);

private:
    QString timedLine(const QString &line, const QDateTime &now);
    Step startFirst(const QDateTime &now, const std::optional<QString> &candidate);
    Step startSecond(const std::optional<QString> &candidate);
    Step end(const QDateTime &now);

    Marker part = Marker::None;
    /// Half-width characters of a line count one half, rounded down a line.
    int characters = 0;
    QDateTime lastEnter;
};
