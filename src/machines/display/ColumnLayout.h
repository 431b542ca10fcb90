#pragma once

#include <QFont>
#include <QString>

#include <vector>

/// How a piece of text stands in a vertical column.
enum class Stand {
    Upright, ///< one character in a square of its own
    Beside,  ///< a few half-width characters side by side in one square: 31 in "5月31日"
    Turned,  ///< written from top to bottom with the letters lying on their side
};

struct ColumnPiece
{
    QString text;
    Stand stand = Stand::Upright;
    qreal top = 0; ///< from the top of the column
    qreal length = 0;

    bool operator==(const ColumnPiece &) const = default;
};

/// Sets one row of text as a column. The squares are as large as the font.
std::vector<ColumnPiece> layOutColumn(const QString &text, const QFont &font);

/// How far down the text reaches in a column.
qreal columnLength(const QString &text, const QFont &font);
