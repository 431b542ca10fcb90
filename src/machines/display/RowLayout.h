#pragma once

#include "display/DisplayOptions.h"
#include "text/DisplayCodes.h"

#include <QHash>
#include <QRectF>
#include <QString>

#include <limits>
#include <vector>

/// Text in one size and colour. The box is where its line of text stands, from the row's top left corner.
struct PlacedText
{
    QString text;
    QRectF box;
    int pixelSize = 0;
    QColor colour;
    qsizetype start = 0; ///< where it begins in the row's text
};

struct PlacedPicture
{
    int slot = 0;
    QRectF box;
};

struct RowLayout
{
    std::vector<PlacedText> texts;
    std::vector<PlacedPicture> pictures;
};

/// What makes one row's picture, apart from the options.
struct RowContent
{
    QString text;
    CodeState start;
    int sungCharacters = 0; ///< so many from the first have the karaoke colour
    QColor sungColour;

    bool operator==(const RowContent &) const = default;
};

inline size_t qHash(const RowContent &row, size_t seed = 0)
{
    return qHashMulti(seed, row.text, row.start.colour, row.sungCharacters);
}

/// Pixels between the edge of the display and the first character of a row.
inline constexpr int rowMargin = 10;

/// The font as rows are drawn with it: in a size that can be drawn, and without the "@" that other
/// systems put in front of a font's name for vertical writing.
QFont rowFont(QFont font);

/// How far the outline reaches out of the text.
int outlineWidth(const RowOptions &options);

/// What a row needs for its text, down to the feet of "g", and above it for readings.
int rowHeight(const RowOptions &options);

/// Where everything of a horizontal row goes. Readings stay on a display of this width.
RowLayout layOutRow(const RowContent &row, const RowOptions &options,
                    int displayWidth = std::numeric_limits<int>::max());

/// The character that stands there, as its place in the row's text; the text's end where none does. A reading
/// belongs to the text below it.
qsizetype characterAt(qreal x, const RowContent &row, const RowOptions &options);
