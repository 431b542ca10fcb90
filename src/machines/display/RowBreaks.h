#pragma once

#include <QFont>
#include <QString>

#include <vector>

/// What decides how much text a row of the display takes.
struct RowMeasure
{
    QFont font;
    int length = 0; ///< pixels from the first character to the edge of the display; 0 never wraps
    bool vertical = false;
    bool codes = false; ///< display codes are obeyed and take no room
    bool ruby = false;  ///< readings stand above their text and take no room

    bool operator==(const RowMeasure &) const = default;
};

/// Where the second and later rows of a line begin. A code or reading goes with the text behind it.
std::vector<qsizetype> rowBreaks(const QString &line, const RowMeasure &measure);
