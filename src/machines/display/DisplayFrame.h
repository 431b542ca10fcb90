#pragma once

#include "text/DisplayCodes.h"

#include <QColor>
#include <QList>
#include <QStringList>

/// What the karaoke window marks on the display. A row below 0 has left the display: nothing is marked.
struct KaraokeMarks
{
    int row = 0; ///< the karaoke line, counted from the first row of the frame

    bool bar = false; ///< tints the rows above and the row itself up to so many hundredths of the width
    QColor barColour = Qt::red;
    int barPercent = 0;

    bool characters = false; ///< recolours coded text up to so many characters of the row above
    QColor characterColour = Qt::red;
    int characterCount = 0;

    bool operator==(const KaraokeMarks &) const = default;
};

/// What the display shows at one moment, apart from how it looks.
struct DisplayFrame
{
    QStringList rows; ///< the oldest first
    /// The last row is on its way into the display: it rises out of the edge of the place that it takes,
    /// however much room there is behind that.
    bool lastComesIn = false;
    CodeState start;  ///< the state of the display codes where the first row begins
    int offset = 0;   ///< pixels that the rows have moved towards the leaving edge
    QList<int> rules; ///< rows that have a line ruled along their leading edge
    KaraokeMarks karaoke;
};
