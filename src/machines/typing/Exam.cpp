/*
 * Runs the typing exam as a small state machine. finishLine looks for stars in each finished line:
 * a marker switches the part and returns its headings and counts, while other lines go through
 * addLine, which times and counts them only while a part runs. The caller passes in the clock and
 * stores the returned lines; the object itself keeps just the part, its character count and the
 * last Enter.
 */
#include "typing/Exam.h"

#include "text/Cp932.h"
#include "text/Times.h"

#include <algorithm>
#include <utility>

namespace {

const QString rule = QStringLiteral("------------------");

Exam::Marker markerIn(const QString &line)
{
    // The longest mark is tried first, because "★★★" contains the two shorter ones.
    if (line.contains(QStringLiteral("★★★")))
        return Exam::Marker::End;
    if (line.contains(QStringLiteral("★★")))
        return Exam::Marker::Second;
    return line.contains(u'★') ? Exam::Marker::First : Exam::Marker::None;
}

QStringList headOf(const QString &candidate)
{
    return {rule, QStringLiteral("受験番号:") + candidate, rule};
}

QString timeLine(const QDateTime &now)
{
    return QStringLiteral("---%1---").arg(recordDate(now));
}

QString countLine(int characters)
{
    return QStringLiteral("(%1)").arg(characters);
}

} // namespace

Exam::Step Exam::finishLine(const QString &line, const QDateTime &now,
                            const std::optional<QString> &candidate)
{
    Step step;
    switch (markerIn(line)) {
    case Marker::First:
        step = startFirst(now, candidate);
        break;
    case Marker::Second:
        step = startSecond(candidate);
        break;
    case Marker::End:
        // The closing line itself is not recorded, unlike the lines that start a part.
        return end(now);
    case Marker::None:
        return {Marker::None, addLine(line, now), {}};
    }
    // Set before timedLine reads it, so the marker's own line is recorded with 000 seconds and the
    // next line is timed from here.
    lastEnter = now;
    step.record += timedLine(line, now);
    return step;
}

QStringList Exam::addLine(const QString &line, const QDateTime &now)
{
    if (!isRunning())
        return {};
    characters += byteLength(line) / 2;
    return {timedLine(line, now)};
}

QString Exam::timedLine(const QString &line, const QDateTime &now)
{
    // Adding 500 rounds to the nearest second: 1499 ms give "001", 1500 ms "002". A clock that was
    // set back gives "000" instead of a negative time.
    const qint64 seconds = std::max<qint64>(std::exchange(lastEnter, now).msecsTo(now) + 500, 0) / 1000;
    return QStringLiteral("%1,%2").arg(seconds, 3, 10, QChar(u'0')).arg(line);
}

Exam::Step Exam::startFirst(const QDateTime &now, const std::optional<QString> &candidate)
{
    Step step{Marker::First, {}, {QString(), QStringLiteral("---　試験1開始　---"), QString()}};
    if (candidate)
        step.record = headOf(*candidate);
    step.record += timeLine(now);
    part = Marker::First;
    characters = 0;
    return step;
}

Exam::Step Exam::startSecond(const std::optional<QString> &candidate)
{
    Step step{Marker::Second, {}, {QString(), QStringLiteral("---　1終了・2開始　---"), QString()}};
    // Must read the old part and count before they are replaced below.
    step.record += part == Marker::First ? countLine(characters) : QStringLiteral("(0)試験1入力なし");
    if (candidate) {
        step.record += {QString(), QString(), QString(), QStringLiteral("【改ページ】"), QString()};
        step.record += headOf(*candidate);
    }
    part = Marker::Second;
    characters = 0;
    return step;
}

Exam::Step Exam::end(const QDateTime &now)
{
    Step step{Marker::End, {}, {QString(), QStringLiteral("---　試験2終了　---"), QString(), QString()}};
    step.record += countLine(characters);
    // "★★★" straight after the first part writes that part's count, then this note for the second.
    if (part != Marker::Second)
        step.record += QStringLiteral("(0)試験2入力なし");
    step.record += timeLine(now);
    part = Marker::None;
    characters = 0;
    return step;
}
