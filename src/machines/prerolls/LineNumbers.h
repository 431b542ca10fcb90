#pragma once

#include <QStringList>

// Lines of a roll can carry their numbers in front: "[0001]", from the ten thousandth line on "10000]".

/// Nothing has room for more.
inline constexpr int mostNumberedLines = 99999;

QStringList withLineNumbers(const QStringList &lines);

struct UnnumberedLines
{
    QStringList lines;
    /// How many had no number that could be taken away.
    int failures = 0;
};

/// Takes the numbers away, in sequence or not. A line without one stays; on request it says so.
UnnumberedLines withoutLineNumbers(const QStringList &lines, bool marksFailures);
