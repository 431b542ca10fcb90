/*
 * Decides what the rows of the member monitor show, in which order they stand, how wide their
 * buttons are and which text colour is readable. A row counts as idle by its text; such flags,
 * indexed by row number, are what the order is sorted by.
 */
#include "operators/MonitorRows.h"

#include "network/CaptionMessages.h"
#include "text/Colours.h"
#include "text/WireText.h"

#include <algorithm>

namespace {

bool isMarker(const QString &text)
{
    return text == emptyLine || text == erasedWithBackspace || text == erasedWithEscape;
}

} // namespace

bool isIdle(const QString &rowText)
{
    return rowText.isEmpty() || rowText == u" " || isMarker(rowText);
}

QString TypedTextView::shown(const QString &typed) const
{
    // The single space counts as idle too, just like the marker that it replaces.
    if (hidesMarkers && isMarker(typed))
        return QStringLiteral(" ");
    return marksLineBreaks ? MarkLineBreaks(typed) : typed;
}

int RowOrder::placeOf(int row) const
{
    return static_cast<int>(std::find(rows.begin(), rows.end(), row) - rows.begin());
}

void RowOrder::exchange(int row, int other)
{
    // For a row that is not in the list placeOf() gives 8, and at() throws.
    std::swap(rows.at(placeOf(row)), rows.at(placeOf(other)));
}

void RowOrder::raiseTyping(const std::bitset<monitorRowCount + 1> &idleRows)
{
    // With rows 1 and 3 idle, 1 to 8 becomes 2, 4, 5, 6, 7, 8, 1, 3. Bit 0 is not used.
    std::stable_partition(rows.begin(), rows.end(), [&](int row) { return !idleRows[row]; });
}

RowButtonWidths rowButtonWidths(int panelWidth)
{
    if (panelWidth > 60)
        return {panelWidth / 3, panelWidth / 3};
    if (panelWidth > 40)
        return {20, 20};
    return {panelWidth / 2, 20};
}

QColor readableOn(const QColor &background, const QColor &wanted)
{
    constexpr double enough = 3;
    if (contrast(background, wanted) >= enough)
        return wanted;
    return contrast(background, Qt::black) >= contrast(background, Qt::white) ? Qt::black : Qt::white;
}
