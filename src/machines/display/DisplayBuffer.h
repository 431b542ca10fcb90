#pragma once

#include "display/RowBreaks.h"
#include "text/DisplayCodes.h"

#include <QStringList>

#include <optional>
#include <vector>

/// A place in the text: in front of a character of a line, or at the line's end.
struct TextPlace
{
    int line = 0;
    qsizetype column = 0;

    auto operator<=>(const TextPlace &) const = default; // NOLINT(modernize-use-nullptr): a false alarm
};

/// The end of a text that begins at the place.
TextPlace placeBehind(TextPlace start, QStringView text);

/// Where a place is after the text from one place to another was replaced by one with a new end. None if it
/// was inside.
std::optional<TextPlace> placeAfterChange(TextPlace place, TextPlace from, TextPlace to, TextPlace newEnd);

/// Parts a text at its line breaks, whatever their form. Control characters become spaces.
QStringList splitLines(QString text);

/// The text of the caption display. It knows two kinds of lines: the hard lines, which end where someone
/// broke them, and the rows, which are what the display shows: each hard line wrapped at the width of
/// the display. A line is laid out when it has changed and someone asks for rows, so that a caption costs
/// as much in the tenth hour as in the first minute.
class DisplayBuffer
{
public:
    /// Starts with the line "文先頭　" and 19 empty lines.
    DisplayBuffer();

    int lineCount() const { return static_cast<int>(lines.size()); }
    const QString &line(int index) const { return lines[index].text; }
    const QString &lastLine() const { return lines.back().text; }
    /// Every line as it stands, input marks included, ended by CR LF.
    QString text() const;
    /// The bytes of text().
    int byteCount() const;

    TextPlace endOf(int index) const { return {index, lines[index].text.size()}; }
    TextPlace end() const { return endOf(lineCount() - 1); }
    /// Behind the last character that is seen up to the end of the line: display codes may follow.
    TextPlace endOfSeen(int index) const;

    /// One character before the place, with the reading that begins over it. A line that only went on from a
    /// full one goes with its first character that is seen.
    TextPlace placeBefore(TextPlace place) const;

    QStringList allLines() const;
    /// Lines are parted by "\n".
    QString textBetween(TextPlace from, TextPlace to) const;
    /// The same as it was before full lines were broken.
    QString unbrokenText(TextPlace from, TextPlace to) const;
    void replace(TextPlace from, TextPlace to, const QString &replacement);
    /// The input mark stands behind a line without being part of its text; 0 takes it away.
    void setMark(int line, char16_t mark);

    /// The line goes on with the text of the one before it, which was full.
    void setContinues(int line) { lines[line].continues = true; }
    bool continues(int line) const { return lines[line].continues; }

    /// Nobody is to see what stands there by now. It stays in the text.
    void clear() { cleared = end(); }

    void setWrapping(const RowMeasure &rowMeasure);

    int rowCount() const;
    /// The row in which the place lies.
    int rowAt(TextPlace place) const;
    /// Empty for a row that lies outside the text.
    QString row(int index) const;
    /// So many of the first rows were cleared from the display.
    int clearedRows() const;
    /// The row as the audience may see it: a cleared one is empty.
    QString visibleRow(int index) const { return index < clearedRows() ? QString() : row(index); }
    /// Behind the place: its own row, or the next one if it ends a line.
    int rowBehind(TextPlace place) const { return rowAt(place) + (place == endOf(place.line) ? 1 : 0); }
    /// Where the row begins; the end of the text for rows behind it.
    TextPlace placeOfRow(int row) const;
    /// The display codes that are in force where the row begins.
    CodeState codesAt(int row) const;

private:
    struct Line
    {
        QString text;
        char16_t mark = 0;
        bool continues = false;
        int firstRow = 0;
        CodeState codes;               ///< in force where the line begins
        std::vector<qsizetype> breaks; ///< where the second and later rows begin
        qsizetype unchanged = 0;       ///< so many characters are as they were laid out

        QString shown(qsizetype from = 0) const
        {
            return mark ? text.mid(from) + QChar(mark) : text.mid(from);
        }
        qsizetype startOf(int part) const { return part == 0 ? 0 : breaks[part - 1]; }
        int rowCount() const { return static_cast<int>(breaks.size()) + 1; }
    };

    const Line &lineOf(int row) const;
    Line &changing(int index, qsizetype column);
    void layOutChanges() const;
    void wrap(Line &line) const;

    RowMeasure measure;
    int fontHeight = 0;
    std::optional<TextPlace> cleared; ///< what stands before it was cleared from the display
    // Laying out late changes nothing that can be seen from outside.
    mutable std::vector<Line> lines;
    mutable int firstChanged = 0;
};
