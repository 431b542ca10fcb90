#pragma once

#include "display/DisplayBuffer.h"

/// What a reader has marked on the display: from a character of the first row to one of the last.
struct MarkedText
{
    int firstRow = 0;
    qsizetype firstColumn = 0;
    int lastRow = 0;
    qsizetype endColumn = 0; ///< of the last row; it is not marked itself
};

/// The marked text, a line a row, as it can be read in a note.
QStringList quotation(const DisplayBuffer &text, const MarkedText &marked);

/// The hard lines of the display that a marking changes.
struct MarkedLines
{
    int first = 0;
    int last = 0;
    QString text; ///< what they become, parted by "\n"
};

/// The marked text loses its display codes and gets the one of a colour, if there is one. Readings in its
/// rows become text in brackets. The lines behind keep their colour.
MarkedLines markedLines(const DisplayBuffer &text, const MarkedText &marked, const QString &colourCode);
