#pragma once

#include "display/Caption.h"
#include "display/DisplayBuffer.h"
#include "display/FixedColumns.h"
#include "display/ParallelLines.h"

#include <deque>
#include <functional>
#include <optional>

struct WritingRules
{
    bool runOn = true; ///< captions run on in one line; only an empty caption begins a new one
    bool marks = true; ///< the place where the next caption begins is marked; only with runOn
    std::optional<ColumnRules> fixedColumns = {};
    bool parallel = false; ///< every writer has a line of their own; only with runOn
};

/// Gives a paragraph of the display another text. The first characters, up to the number, are to stay.
using ParagraphChange = std::function<QString(const QString &text, qsizetype from)>;
/// The new text. Nobody means a change that pushes everything else off the display: that one isn't made.
QString changed(const QString &text, qsizetype from, const ParagraphChange &change);

/// Writes captions into the display buffer and takes them back. Everything that changes the text goes
/// through here, so that the input mark always stands at the end: "■" where the next caption begins a
/// line, "◆" where it goes on in the line. An undo takes back what was written since the caption began,
/// and nothing else, whatever rules are in force by then.
class CaptionWriter
{
public:
    CaptionWriter() = default;
    CaptionWriter(const CaptionWriter &) = delete;

    const DisplayBuffer &buffer() const { return text; }
    void setWrapping(const RowMeasure &measure) { text.setWrapping(measure); }
    void setRules(const WritingRules &newRules);

    // In parallel, the functions that ask for a writer are about that writer's line, and nobody goes on in a
    // line that has moved out above the top row.

    /// A line that would run on for more than 4000 bytes is broken in front of the caption: then the result
    /// is that length, else 0.
    int add(const Caption &caption, int topRow = 0);

    /// The last rows of the display without the input mark; empty ones where the text is shorter or cleared.
    QStringList lastRows(int count);

    /// Someone corrects these lines, which are parted by "\n". What captions can be taken back stays so,
    /// with their corrections.
    void correct(int firstLine, int lastLine, const QString &lines);
    /// The same for the first lines, however many they are.
    void replaceBeginning(int lines, const QString &replacement);

    /// What undo() would take back.
    std::optional<QString> newest(int writer = 0) const;
    /// The row in which that begins.
    std::optional<int> newestRow() const;
    /// Takes back the newest caption, up to five in a row. That is the same text on every PC, however long
    /// its lines are.
    std::optional<TakenBack> undo(int writer = 0);

    bool hasLine(int writer) const { return parallel.hasLine(writer); }
    /// What the writer writes stands at the end of the text.
    bool writesAtEnd(int writer) const { return !rules.parallel || parallel.isLast(writer); }

    /// What somebody is typing stands in their line until the caption comes.
    void showTyping(const Caption &typed, int topRow);
    void endTyping(int writer);
    void endTyping();

    // Nothing that was written before one of these can be taken back.

    /// Deletes the last character, or the line break when the last line is empty.
    void deleteLastCharacter(int writer = 0);
    /// Clears the display: the text stays, but nobody sees it any more and nobody goes on in its lines. So
    /// many empty ones follow.
    void clear(int emptyLines);
    /// Adds whole lines, whatever the rules are.
    void addLines(const QStringList &lines);
    void setLines(const QStringList &lines);
    void replace(TextPlace from, TextPlace to, const QString &replacement);
    /// Changes the paragraphs behind the place, the last one first; lines of fixed length are filled anew.
    void changeParagraphs(TextPlace from, const ParagraphChange &change);
    void forgetCaptions();

private:
    void addInColumns(const QString &caption);
    void fillParagraph(int first, int last, const QString &paragraph);
    int breakLongLine(const QString &caption);
    void write(const QString &piece);
    void exchange(TextPlace from, TextPlace to, const QString &replacement);
    void change(TextPlace from, TextPlace to, const QString &replacement);
    void changeParallel(const std::function<void()> &change);
    void showMarks(bool shown);

    DisplayBuffer text;
    ParallelLines parallel{text};
    WritingRules rules;
    std::deque<TextPlace> starts; ///< where the newest captions began, the newest first
    int bytesSinceBreak = 0;
    bool untouched = true;
};
