/*
 * Keeps the display's growth in each of the last ten minutes, and the best minute and average so
 * far.
 */
#include "typing/MinuteCounts.h"

#include <algorithm>
#include <numeric>

void MinuteCounts::passMinute(int shownCharacters)
{
    std::shift_right(minutes.begin(), minutes.end(), 1);
    minutes.front() = shownCharacters - base;
    base = shownCharacters;
    // Both records read the window, so they follow its update.
    highest = std::max(highest, last());
    bestAverage = std::max(bestAverage, average());
}

int MinuteCounts::average() const
{
    return std::accumulate(minutes.begin(), minutes.end(), 0) / static_cast<int>(minutes.size());
}
