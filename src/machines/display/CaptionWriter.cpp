/*
 * Writes captions at the end of the display text and remembers where each began, so that the
 * newest can be taken back. In parallel mode captions, typing and undo go to parallel instead.
 * Edits pass through change or changeParallel, which take the mark off the last line and set it
 * anew. Above them, exchange moves the remembered starts along with a correction, while replace
 * and changeParagraphs forget them. bytesSinceBreak follows the length of the running line, so
 * that add can break it in time.
 */
#include "display/CaptionWriter.h"

#include "text/Cp932.h"

#include <algorithm>

// Limits the growth, not the size: a change that adds more than longestLine characters is dropped
// whole, as when a short word that occurs often becomes a long one.
QString changed(const QString &text, qsizetype from, const ParagraphChange &change)
{
    const QString after = change(text, from);
    return after.size() - text.size() <= longestLine ? after : text;
}

void CaptionWriter::setRules(const WritingRules &newRules)
{
    // Has to happen under the old rules: endTyping and showMarks look at rules.parallel and would
    // miss the mode that is being left.
    if (newRules.parallel != rules.parallel) {
        endTyping();
        forgetCaptions();
        showMarks(false);
        parallel.endAll();
    }
    rules = newRules;
    if (rules.runOn && !rules.parallel && text.clearedRows() == text.rowCount())
        addLines({QString()}); // or the next caption would go on in a cleared line
    if (!untouched)
        showMarks(true);
}

int CaptionWriter::add(const Caption &caption, int topRow)
{
    if (rules.parallel) {
        int brokenAt = 0;
        changeParallel([&] { brokenAt = parallel.write(caption, rules.fixedColumns, topRow); });
        return brokenAt;
    }
    // The first caption takes the last of the opening lines instead of leaving it empty above itself.
    if (untouched && rules.marks && !rules.fixedColumns)
        change(text.endOf(text.lineCount() - 2), text.end(), {});

    // Remembered before breakLongLine, so that undo also removes a break made for this caption.
    // The newest start is in front, and the oldest drops off the back.
    starts.push_front(text.end());
    if (starts.size() > undoDepth)
        starts.pop_back();
    if (rules.fixedColumns) {
        addInColumns(caption.text);
        return 0;
    }
    const int brokenAt = breakLongLine(caption.text);
    write(caption.text);
    return brokenAt;
}

void CaptionWriter::addInColumns(const QString &caption)
{
    const QStringList lines = splitLines(caption);
    for (qsizetype i = 0; i < lines.size(); ++i) {
        // A break inside a running caption is written as an empty piece, which begins a new line.
        if (rules.runOn && i > 0)
            write({});
        // The break before this line is already written. The single empty line of an empty caption
        // must still pass, as it begins a line.
        if (rules.runOn && lines[i].isEmpty() && lines.size() > 1)
            continue;
        bool continues = rules.runOn && !lines[i].isEmpty();
        for (const QString &piece : wrapToColumns(lines[i], text.lastLine(), *rules.fixedColumns)) {
            // The index a new line would get: with 5 lines it is 5. If the count grows, the piece
            // began that line, which is marked when it carries on the one above.
            const int nextLine = text.lineCount();
            write(piece);
            if (continues && text.lineCount() > nextLine)
                text.setContinues(nextLine);
            continues = true;
        }
    }
}

int CaptionWriter::breakLongLine(const QString &caption)
{
    // An empty caption begins a line and sets the count to 0. With 3990 bytes so far, a caption of
    // 20 makes 4010: the break goes in before it and 4010 is returned. Exactly 4000 still fits,
    // and 0 means no break.
    bytesSinceBreak = caption.isEmpty() || !rules.runOn ? 0 : bytesSinceBreak + byteLength(caption);
    if (bytesSinceBreak <= longestLine)
        return 0;
    change(text.end(), text.end(), QStringLiteral("\n"));
    return std::exchange(bytesSinceBreak, 0);
}

void CaptionWriter::write(const QString &piece)
{
    // The break stands in front of a piece, not behind it, so the last line stays open for running
    // captions; newest strips it again.
    change(text.end(), text.end(), rules.runOn && !piece.isEmpty() ? piece : u'\n' + piece);
}

QStringList CaptionWriter::lastRows(int count)
{
    // The mark is part of what the rows show and must not be read as text.
    showMarks(false);
    QStringList rows;
    for (int row = text.rowCount() - count; row < text.rowCount(); ++row)
        rows.append(text.visibleRow(row));
    showMarks(true);
    return rows;
}

void CaptionWriter::correct(int firstLine, int lastLine, const QString &lines)
{
    const QString before = text.textBetween({firstLine, 0}, text.endOf(lastLine));
    // Narrows the correction to the part that differs, so that captions which began outside it can
    // still be taken back. From "abcd" to "abXd", 2 characters agree in front and 1 behind, and
    // only "c" is exchanged.
    const qsizetype shorter = std::min(before.size(), lines.size());
    qsizetype sameStart = 0;
    while (sameStart < shorter && before[sameStart] == lines[sameStart])
        ++sameStart;
    qsizetype sameEnd = 0;
    // Start and end must not share characters: from "aa" to "aaa" the start takes both, the end
    // none, and one "a" is inserted.
    while (sameEnd < shorter - sameStart &&
           before[before.size() - 1 - sameEnd] == lines[lines.size() - 1 - sameEnd])
        ++sameEnd;
    const TextPlace from = placeBehind({firstLine, 0}, QStringView(before).first(sameStart));
    const TextPlace to = placeBehind({firstLine, 0}, QStringView(before).chopped(sameEnd));
    exchange(from, to, lines.mid(sameStart, lines.size() - sameEnd - sameStart));
}

void CaptionWriter::replaceBeginning(int lines, const QString &replacement)
{
    exchange({0, 0}, text.endOf(lines - 1), replacement);
}

/// Captions can be taken back as before, unless they began in the text that goes.
void CaptionWriter::exchange(TextPlace from, TextPlace to, const QString &replacement)
{
    change(from, to, replacement);
    bytesSinceBreak = byteLength(text.lastLine());

    const TextPlace end = placeBehind(from, replacement);
    // The starts run from newest to oldest and are moved along up to the first that lay in the
    // replaced text. That one goes with all older ones, as undo works backwards without gaps.
    const auto lost = std::find_if_not(starts.begin(), starts.end(), [&](TextPlace &start) {
        const auto moved = placeAfterChange(start, from, to, end);
        start = moved.value_or(start);
        return moved.has_value();
    });
    starts.erase(lost, starts.end());
}

std::optional<QString> CaptionWriter::newest(int writer) const
{
    if (rules.parallel)
        return parallel.newest(writer);
    if (starts.empty())
        return {};
    const QString written = text.unbrokenText(starts.front(), text.end());
    return written.startsWith(u'\n') ? written.mid(1) : written;
}

std::optional<int> CaptionWriter::newestRow() const
{
    // In parallel mode no starts are kept, so there is no row to tell.
    if (starts.empty())
        return {};
    return std::min(text.rowBehind(starts.front()), text.rowCount() - 1);
}

std::optional<TakenBack> CaptionWriter::undo(int writer)
{
    if (rules.parallel) {
        std::optional<TakenBack> caption;
        changeParallel([&] { caption = parallel.undo(writer); });
        return caption;
    }
    const std::optional<QString> caption = newest(writer);
    if (!caption)
        return {};
    // Measured before the text goes, and with its line breaks, which the caption from newest may
    // lack.
    const int bytes = byteLength(text.textBetween(starts.front(), text.end()));
    change(starts.front(), text.end(), {});
    starts.pop_front();
    return TakenBack{*caption, bytes};
}

void CaptionWriter::deleteLastCharacter(int writer)
{
    const TextPlace end = text.endOfSeen(text.lineCount() - 1);
    const TextPlace last = text.placeBefore(end);
    // Text in cleared rows is left alone. Display codes in the removed stretch are put back, and
    // since replace forgets the starts, undo has nothing to take back until the next caption.
    if (rules.parallel)
        changeParallel([&] { parallel.deleteLastCharacter(writer); });
    else if (text.rowAt(last) >= text.clearedRows())
        replace(last, text.end(), codesOf(text.unbrokenText(last, text.end())));
}

void CaptionWriter::showTyping(const Caption &typed, int topRow)
{
    if (rules.parallel)
        changeParallel([&] { parallel.showTyping(typed, rules.fixedColumns, topRow); });
}

void CaptionWriter::endTyping(int writer)
{
    if (rules.parallel)
        changeParallel([&] { parallel.endTyping(writer); });
}

void CaptionWriter::endTyping()
{
    for (int writer = 0; writer < ParallelLines::writers; ++writer)
        endTyping(writer);
}

void CaptionWriter::clear(int emptyLines)
{
    endTyping();
    forgetCaptions();
    showMarks(false);
    parallel.endAll();
    text.clear();
    if (emptyLines > 0)
        addLines(QStringList(emptyLines, QString()));
}

void CaptionWriter::addLines(const QStringList &lines)
{
    // The leading break closes the last line, so each line costs one break: three empty lines add
    // "\n\n\n".
    replace(text.end(), text.end(), u'\n' + lines.join(u'\n'));
}

void CaptionWriter::setLines(const QStringList &lines)
{
    replace({}, text.end(), lines.join(u'\n'));
}

void CaptionWriter::forgetCaptions()
{
    starts.clear();
    parallel.forget();
}

// For edits that are no captions: the remembered starts may no longer fit the text, so undo begins
// anew.
void CaptionWriter::replace(TextPlace from, TextPlace to, const QString &replacement)
{
    change(from, to, replacement);
    forgetCaptions();
    bytesSinceBreak = byteLength(text.lastLine());
}

void CaptionWriter::changeParagraphs(TextPlace from, const ParagraphChange &change)
{
    // Works upwards, since corrections count from the end and a paragraph that grows must not
    // shift the lines still to be visited.
    for (int last = text.lineCount() - 1; last >= from.line; --last) {
        // A speaker who never pauses fills thousands of lines: those above the place stay as they are.
        int first = last;
        while (first > from.line && text.continues(first))
            --first;
        const TextPlace start{first, 0};
        const QString before = text.unbrokenText(start, text.endOf(last));
        // The number of characters in front of the given place, where the change may begin; 0 for
        // a paragraph that starts at or below it.
        const qsizetype above = start < from ? text.unbrokenText(start, from).size() : 0;
        if (const QString after = changed(before, above, change); after != before)
            fillParagraph(first, last, after);
        last = first;
    }
    forgetCaptions();
    bytesSinceBreak = byteLength(text.lastLine());
}

void CaptionWriter::fillParagraph(int first, int last, const QString &paragraph)
{
    QString lines = paragraph;
    if (rules.fixedColumns && !paragraph.isEmpty()) {
        // Wrapped as running text whatever the rules say, so that an empty piece stands for a line
        // break, as in write.
        ColumnRules flowing = *rules.fixedColumns;
        flowing.runOn = true;
        lines.clear();
        for (const QString &piece : wrapToColumns(paragraph, {}, flowing))
            lines += piece.isEmpty() ? QStringLiteral("\n") : piece;
    }
    change({first, 0}, text.endOf(last), lines);
    for (qsizetype line = 1; line <= lines.count(u'\n'); ++line)
        text.setContinues(first + static_cast<int>(line));
}

void CaptionWriter::change(TextPlace from, TextPlace to, const QString &replacement)
{
    untouched = false;
    // The edit can make another line the last one, and a mark taken off afterwards would stay
    // behind on the old line.
    showMarks(false);
    // parallel is told where the replacement will end before the text changes, so that its places
    // can follow.
    if (rules.parallel)
        parallel.follow(from, to, placeBehind(from, splitLines(replacement).join(u'\n')));
    text.replace(from, to, replacement);
    showMarks(true);
}

void CaptionWriter::changeParallel(const std::function<void()> &change)
{
    untouched = false;
    showMarks(false);
    change();
    showMarks(true);
}

void CaptionWriter::showMarks(bool shown)
{
    shown = shown && rules.marks && rules.runOn;
    // "■" stands on an empty last line and "◆" on one that the next caption continues; both need
    // running captions.
    if (rules.parallel)
        parallel.showMarks(shown);
    else
        text.setMark(text.lineCount() - 1, !shown ? 0 : text.lastLine().isEmpty() ? u'■' : u'◆');
}
