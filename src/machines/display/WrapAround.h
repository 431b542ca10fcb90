#pragma once

#include <QList>

/// The wrap-around display does not scroll: lines fill it from the top, and after the last row writing
/// goes on at the top, over the oldest lines. A rule parts the newest line from the oldest.
struct WrapAroundPage
{
    QList<int> lines; ///< the buffer line of each row; one outside the buffer is empty
    int rule = 0;     ///< the row that has the rule along its top

    bool operator==(const WrapAroundPage &) const = default;
};

WrapAroundPage wrapAroundPage(int lineCount, int rowCount);

/// So many empty lines clear the page, and the last of them stands in its top row.
int linesToClearPage(int lineCount, int rowCount);
