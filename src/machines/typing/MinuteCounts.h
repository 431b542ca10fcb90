#pragma once

#include <array>

/// How fast captions come, in characters a minute. It is told how many stand on the display.
class MinuteCounts
{
public:
    explicit MinuteCounts(int shownCharacters) : base(shownCharacters) {}

    void passMinute(int shownCharacters);
    /// The start of the text went into a file: nobody deleted these characters.
    void forget(int characters) { base -= characters; }

    int last() const { return minutes.front(); }
    int most() const { return highest; }
    /// Of ten minutes; those before the start count 0.
    int average() const;
    int highestAverage() const { return bestAverage; }

private:
    std::array<int, 10> minutes{}; ///< the newest first
    int base;
    int highest = 0;
    int bestAverage = 0;
};
