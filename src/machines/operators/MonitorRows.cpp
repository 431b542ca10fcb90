#include "operators/MonitorRows.h"

#include "network/CaptionMessages.h"
#include "text/WireText.h"

#include <algorithm>
#include <cmath>

namespace {

bool isMarker(const QString &text)
{
    return text == emptyLine || text == erasedWithBackspace || text == erasedWithEscape;
}

/// How bright the eye sees a colour, from 0 to 1.
double luminance(const QColor &colour)
{
    const auto part = [](double value) {
        return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * part(colour.redF()) + 0.7152 * part(colour.greenF()) + 0.0722 * part(colour.blueF());
}

double contrast(const QColor &one, const QColor &other)
{
    const auto [dark, bright] = std::minmax({luminance(one), luminance(other)});
    return (bright + 0.05) / (dark + 0.05);
}

} // namespace

bool isIdle(const QString &rowText)
{
    return rowText.isEmpty() || rowText == u" " || isMarker(rowText);
}

QString TypedTextView::shown(const QString &typed) const
{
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
    std::swap(rows.at(placeOf(row)), rows.at(placeOf(other)));
}

void RowOrder::raiseTyping(const std::bitset<monitorRowCount + 1> &idleRows)
{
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
