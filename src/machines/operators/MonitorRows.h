#pragma once

#include <QColor>
#include <QString>

#include <array>
#include <bitset>

// What the member monitor works out: it knows no window.

inline constexpr int monitorRowCount = 8;

/// Whether a row shows that its member is typing nothing: it is blank or tells how the line ended.
bool isIdle(const QString &rowText);

/// What a row shows of a text that a member's PC sent.
struct TypedTextView
{
    /// "「●消去●」「$改行$」を表示しない。"
    bool hidesMarkers = false;
    /// "改行を「■」で表示"
    bool marksLineBreaks = false;

    QString shown(const QString &typed) const;
};

/// Which row stands at which place, from the top. Rows belong to the member slots 1 to 8.
class RowOrder
{
public:
    int rowAt(int place) const { return rows.at(place); }
    int placeOf(int row) const;

    void exchange(int row, int other);
    /// Rows that are not idle go to the top; within the two groups the order stays.
    void raiseTyping(const std::bitset<monitorRowCount + 1> &idleRows);

private:
    std::array<int, monitorRowCount> rows{1, 2, 3, 4, 5, 6, 7, 8};
};

/// The height of a row that shows so many lines in a font of so many points.
constexpr int monitorRowHeight(int lines, int points)
{
    return lines * 2 * points + 2;
}

/// The buttons of a row in a panel of that width: one place for "な" and "パ" each, one for the mark.
struct RowButtonWidths
{
    int partner;
    int attention;
};
RowButtonWidths rowButtonWidths(int panelWidth);

/// The wanted colour of a text where it can be read on the background, else black or white.
QColor readableOn(const QColor &background, const QColor &wanted);
