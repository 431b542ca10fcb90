/*
 * Lets each writer type and caption in a line of its own within one shared DisplayBuffer, and
 * takes captions back. write() and showTyping() get an Entry from begin(), store it in the Pen and
 * then call add(), which inserts the text at the end of the pen's line. Text changes made here
 * pass through replace(), which first has follow() shift the places in all pens. The newest text
 * reaches to the end of the line, so undo() and deleteLastCharacter() end typing before they read
 * it.
 */
#include "display/ParallelLines.h"

#include "text/Cp932.h"

#include <algorithm>

int ParallelLines::write(const Caption &caption, const std::optional<ColumnRules> &columns, int topRow)
{
    Pen &pen = pens.at(caption.writer);
    pen.deletableFrom.reset();
    if (caption.text.isEmpty())
        endTyping(caption.writer);
    const int length =
        pen.line == none || columns ? 0 : byteLength(text.line(pen.line)) + byteLength(caption.text);
    const bool breaks = length > longestLine;
    if (caption.text.isEmpty() && pen.line != none) {
        pen.entries.push_front({.kind = Entry::EndsLine, .lineBefore = std::exchange(pen.line, none)});
    } else {
        // With the row count as top row, no line counts as being on display, so begin() opens a
        // new one. The entry is stored before add() runs, because follow() corrects stored entries
        // while text goes in.
        pen.entries.push_front(begin(pen, breaks ? text.rowCount() : topRow));
        add(pen, caption.text, columns);
    }
    if (pen.entries.size() > undoDepth)
        pen.entries.pop_back();
    return breaks ? length : 0;
}

// Gives nothing when there is no caption to take back, and an empty string when the newest one
// ended the line.
std::optional<QString> ParallelLines::newest(int writer) const
{
    const Pen &pen = pens.at(writer);
    if (pen.entries.empty())
        return {};
    const Entry &entry = pen.entries.front();
    return entry.kind == Entry::EndsLine ? QString() : text.unbrokenText(entry.start, text.endOf(pen.line));
}

std::optional<TakenBack> ParallelLines::undo(int writer)
{
    endTyping(writer);
    const std::optional<QString> caption = newest(writer);
    if (!caption)
        return {};
    Pen &pen = pens.at(writer);
    // Copied and removed first, since erase() leads to follow(), which rewrites stored entries.
    // The bytes are counted while the text still stands.
    const Entry entry = pen.entries.front();
    pen.entries.pop_front();
    const int bytes =
        entry.kind == Entry::EndsLine ? 0 : byteLength(text.textBetween(entry.start, text.endOf(pen.line)));
    erase(pen, entry);
    return TakenBack{*caption, bytes};
}

void ParallelLines::deleteLastCharacter(int writer)
{
    endTyping(writer);
    Pen &pen = pens.at(writer);
    if (!pen.deletableFrom) {
        // Back to where the writer's line began, or to the oldest caption that is known.
        auto entry = pen.entries.begin();
        // A line that was just ended is taken up again. The walk from the newest entry to older
        // ones leaves deletableFrom at the oldest start, and later calls use that until write()
        // resets it.
        const bool hasEnded = entry != pen.entries.end() && entry->kind == Entry::EndsLine;
        const int line = hasEnded ? (entry++)->lineBefore : pen.line;
        for (; entry != pen.entries.end() && entry->kind != Entry::EndsLine; ++entry) {
            pen.deletableFrom = entry->start;
            if (entry->kind == Entry::OpensLine)
                break;
        }
        pen.entries.clear();
        if (!pen.deletableFrom)
            return;
        pen.line = line;
    }
    const TextPlace end = text.endOfSeen(pen.line);
    if (end <= *pen.deletableFrom)
        return;
    const TextPlace last = text.placeBefore(end);
    replace(last, text.endOf(pen.line), codesOf(text.unbrokenText(last, text.endOf(pen.line))));
}

void ParallelLines::showTyping(const Caption &typed, const std::optional<ColumnRules> &columns, int topRow)
{
    Pen &pen = pens.at(typed.writer);
    // More than three lines would push the captions of the others away: the text stays as it was.
    constexpr int mostLines = 3;
    const QString before = pen.typing ? text.line(pen.typing->start.line).left(pen.typing->start.column)
                           : pen.line != none ? text.line(pen.line)
                                              : QString();
    // With 26 columns, 78 bytes give 78 / 26 = 3 and are refused, while 77 give 2 and are shown.
    if (columns && byteLength(before + typed.text) / std::max(1, columns->columns) >= mostLines)
        return;
    // The text stays where it is while it grows, whatever the others do.
    pen.typing = begin(pen, pen.typing ? 0 : topRow);
    add(pen, typed.text, columns);
}

void ParallelLines::endTyping(int writer)
{
    Pen &pen = pens.at(writer);
    if (const std::optional<Entry> typing = std::exchange(pen.typing, {}))
        erase(pen, *typing);
}

/// Finds the place where the writer goes on. What was typed there is gone.
ParallelLines::Entry ParallelLines::begin(Pen &pen, int topRow)
{
    const auto isOnDisplay = [&] { return text.rowAt(text.endOf(pen.line)) >= topRow; };
    if (const std::optional<Entry> typing = std::exchange(pen.typing, {})) {
        if (isOnDisplay()) {
            replace(typing->start, text.endOf(pen.line), {});
            // The new text takes over the typing's entry, so a caption whose typing opened the
            // line counts as having opened it.
            return *typing;
        }
        erase(pen, *typing);
    }
    if (pen.line != none && isOnDisplay())
        return {.start = text.endOf(pen.line)};
    // Set to the last line first, so that insert() puts the break at the end of the text and
    // counts pen.line up.
    const int lineBefore = std::exchange(pen.line, text.lineCount() - 1);
    insert(pen, QStringLiteral("\n"));
    return {.kind = Entry::OpensLine, .start = text.endOf(pen.line), .lineBefore = lineBefore};
}

void ParallelLines::add(Pen &pen, const QString &caption, const std::optional<ColumnRules> &columns)
{
    const QStringList lines = splitLines(caption);
    for (qsizetype i = 0; i < lines.size(); ++i) {
        if (i > 0)
            insert(pen, QStringLiteral("\n"));
        // An empty line must not reach wrapToColumns(): it would come back as an empty piece,
        // which means a new line here.
        if (!columns || lines[i].isEmpty()) {
            insert(pen, lines[i]);
            continue;
        }
        for (const QString &piece : wrapToColumns(lines[i], text.line(pen.line), *columns)) {
            insert(pen, piece.isEmpty() ? QStringLiteral("\n") : piece);
            if (piece.isEmpty())
                text.setContinues(pen.line);
        }
    }
}

void ParallelLines::insert(Pen &pen, const QString &piece)
{
    const TextPlace end = text.endOf(pen.line);
    replace(end, end, piece);
    pen.line += static_cast<int>(piece.count(u'\n'));
}

void ParallelLines::erase(Pen &pen, const Entry &entry)
{
    const bool opensLine = entry.kind == Entry::OpensLine;
    if (entry.kind != Entry::EndsLine)
        replace(opensLine && entry.start.line > 0 ? text.endOf(entry.start.line - 1) : entry.start,
                text.endOf(pen.line), {});
    pen.line = entry.kind == Entry::GoesOn ? entry.start.line : entry.lineBefore;
}

void ParallelLines::replace(TextPlace from, TextPlace to, const QString &replacement)
{
    // Must run before the text changes, as follow() looks up line ends in the old text.
    follow(from, to, placeBehind(from, replacement));
    text.replace(from, to, replacement);
}

void ParallelLines::showMarks(bool shown)
{
    for (size_t writer = pens.size(); writer-- > 0;) {
        if (pens[writer].line != none)
            text.setMark(pens[writer].line, !shown ? 0 : writer == 0 ? u'◆' : u'◇');
    }
}

void ParallelLines::follow(TextPlace from, TextPlace to, TextPlace newEnd)
{
    const auto moved = [&](TextPlace place) { return placeAfterChange(place, from, to, newEnd); };
    const auto movedLine = [&](int line) {
        const auto place = line == none ? std::nullopt : moved(text.endOf(line));
        return place ? place->line : none;
    };
    const auto follow = [&](Entry &entry) {
        const auto start = moved(entry.start);
        if (from.line < entry.start.line && entry.start <= to) // its line was joined to the one above
            entry.kind = Entry::GoesOn;
        entry.start = start.value_or(newEnd);
        entry.lineBefore = movedLine(entry.lineBefore);
        return start.has_value();
    };
    // Somebody has deleted its end: nobody goes on there, nor takes back what is left of it.
    const auto isLost = [&](int line) { return line != none && movedLine(line) == none; };
    const auto comesFromLost = [&](const Entry &entry) { return isLost(entry.lineBefore); };
    for (Pen &pen : pens) {
        // These checks ask for lines by their old numbers, so they come before pen.line and the
        // entries are moved.
        if (isLost(pen.line))
            pen = {};
        if (pen.typing && comesFromLost(*pen.typing)) {
            pen.entries.clear();
            pen.deletableFrom.reset();
        }
        // The entry that left the lost line stays, but those older than it go, as they lead back
        // into that line.
        if (const auto last = std::find_if(pen.entries.begin(), pen.entries.end(), comesFromLost);
            last != pen.entries.end())
            pen.entries.erase(last + 1, pen.entries.end());
        pen.line = movedLine(pen.line);
        // The predicate moves each entry while testing it. The first whose start is gone is
        // dropped with all older ones.
        const auto lost = std::find_if_not(pen.entries.begin(), pen.entries.end(), follow);
        pen.entries.erase(lost, pen.entries.end());
        if (pen.typing)
            follow(*pen.typing);
        if (pen.deletableFrom)
            pen.deletableFrom = moved(*pen.deletableFrom).value_or(newEnd);
    }
}

void ParallelLines::forget()
{
    // Lines and typing stay, so writers go on where they are.
    for (Pen &pen : pens)
        pen.entries.clear();
}
