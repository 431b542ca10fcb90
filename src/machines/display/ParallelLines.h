#pragma once

#include "display/Caption.h"
#include "display/DisplayBuffer.h"
#include "display/FixedColumns.h"

#include <array>
#include <deque>
#include <optional>

/// The lines of several writers who caption at the same time ("平行表示"). Each goes on in a line of its own,
/// wherever that stands in the text, until an empty caption ends it. The next caption opens a line at the
/// end.
class ParallelLines
{
public:
    static constexpr int writers = 9;

    explicit ParallelLines(DisplayBuffer &text) : text(text) {}

    /// Lines above the top row have left the display: nobody goes on in them.
    /// The result is that of CaptionWriter::add.
    int write(const Caption &caption, const std::optional<ColumnRules> &columns, int topRow);
    std::optional<QString> newest(int writer) const;
    std::optional<TakenBack> undo(int writer);
    /// Deletes characters of the newest captions in the writer's line. Those can't be taken back any more.
    void deleteLastCharacter(int writer);

    /// What a writer is typing stands behind the captions until the next one takes its place.
    void showTyping(const Caption &typed, const std::optional<ColumnRules> &columns, int topRow);
    void endTyping(int writer);

    bool hasLine(int writer) const { return pens.at(writer).line != none; }
    /// The writer's line is the last one of the text.
    bool isLast(int writer) const { return pens.at(writer).line == text.lineCount() - 1; }

    /// Marks where everybody writes: "◆" is the own place.
    void showMarks(bool shown);
    /// Text is about to be replaced by one that ends at the given place.
    void follow(TextPlace from, TextPlace to, TextPlace newEnd);
    /// Nothing can be taken back any more.
    void forget();
    void endAll() { pens = {}; }

private:
    static constexpr int none = -1;

    /// What a caption did: it went on in a line, opened one, or ended it.
    struct Entry
    {
        enum Kind { GoesOn, OpensLine, EndsLine } kind = GoesOn;
        TextPlace start = {};  ///< of what was written
        int lineBefore = none; ///< where the writer was, if that is another line
    };
    struct Pen
    {
        int line = none;
        std::deque<Entry> entries; ///< of the captions, the newest first
        std::optional<Entry> typing;
        std::optional<TextPlace> deletableFrom;
    };

    Entry begin(Pen &pen, int topRow);
    void add(Pen &pen, const QString &caption, const std::optional<ColumnRules> &columns);
    void insert(Pen &pen, const QString &piece);
    void erase(Pen &pen, const Entry &entry);
    void replace(TextPlace from, TextPlace to, const QString &replacement);

    DisplayBuffer &text;
    std::array<Pen, writers> pens;
};
