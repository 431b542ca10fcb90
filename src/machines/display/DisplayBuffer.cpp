/*
 * Holds the text as hard lines and works out only on demand how each wraps into rows. Edits note
 * the first changed line and how many of its characters still stand. Questions about rows or codes
 * run layOutChanges() first, which wraps the changed lines again and passes row numbers and
 * display codes on to the lines behind them. There is always at least one line. The input mark is
 * kept beside a line's text, yet it takes room in the last row.
 */
#include "display/DisplayBuffer.h"

#include "text/Cp932.h"

#include <QFontInfo>

#include <algorithm>

namespace {

/// Most captions are so short that no measuring is needed: no character of these is wider than the
/// font is high.
bool fitsForCertain(const QString &text, int fontHeight, int width)
{
    // False only means that the text has to be measured. Ten such characters at a height of 48
    // pass from a width of 480 on.
    return text.size() * fontHeight <= width && std::all_of(text.begin(), text.end(), [](QChar character) {
               const char16_t code = character.unicode();
               return code < 0x7F || (code >= 0x3000 && code < 0xA000) || (code >= 0xFF00 && code < 0xFFF0);
           });
}

} // namespace

TextPlace placeBehind(TextPlace start, QStringView text)
{
    const qsizetype lineBreak = text.lastIndexOf(u'\n');
    if (lineBreak < 0)
        return {start.line, start.column + text.size()};
    return {start.line + static_cast<int>(text.count(u'\n')), text.size() - lineBreak - 1};
}

// A place at the start of the change stays in front of the new text; one at its end moves along
// with what follows. If 1:2 to 1:5 is replaced and the new end is 2:3, then 1:7 becomes 2:5.
std::optional<TextPlace> placeAfterChange(TextPlace place, TextPlace from, TextPlace to, TextPlace newEnd)
{
    if (place <= from)
        return place;
    if (place < to)
        return {};
    if (place.line == to.line)
        place.column += newEnd.column - to.column;
    place.line += newEnd.line - to.line;
    return place;
}

QStringList splitLines(QString text)
{
    // This comes first, or a CR LF would count as two breaks.
    text.replace(QStringLiteral("\r\n"), QStringLiteral("\n"));
    for (QChar &character : text) {
        if (character == u'\r')
            character = u'\n';
        else if (character != u'\n' && (character.category() == QChar::Other_Control ||
                                        character.category() == QChar::Separator_Line ||
                                        character.category() == QChar::Separator_Paragraph))
            character = u' ';
    }
    // An empty text gives one empty line, so the list is never empty; replace() relies on that.
    return text.split(u'\n');
}

DisplayBuffer::DisplayBuffer() : lines(20)
{
    lines.front().text = QStringLiteral("文先頭　");
}

QString DisplayBuffer::text() const
{
    QString all;
    for (const Line &line : lines)
        all += line.shown() + QStringLiteral("\r\n");
    return all;
}

int DisplayBuffer::byteCount() const
{
    int bytes = 0;
    for (const Line &line : lines)
        bytes += byteLength(line.shown()) + 2;
    return bytes;
}

TextPlace DisplayBuffer::endOfSeen(int index) const
{
    // Codes still pending from earlier lines decide what is seen in this one, so they must be up
    // to date.
    layOutChanges();
    const qsizetype end = ::endOfSeen(lines[index].text, lines[index].codes.pending);
    return end == 0 && index > 0 && continues(index) ? endOfSeen(index - 1) : TextPlace{index, end};
}

TextPlace DisplayBuffer::placeBefore(TextPlace place) const
{
    const QString &text = lines[place.line].text;
    TextPlace before = place;
    if (place.column > 0)
        before.column -= place.column > 1 && text[place.column - 1].isLowSurrogate() ? 2 : 1;
    if (const QStringView front = QStringView(text).first(before.column);
        front.endsWith(u"`s") && front.contains(u"`r"))
        before.column = front.lastIndexOf(u"`r");
    const bool isFirst = ::endOfSeen(QStringView(text).first(before.column)) == 0;
    if (place.line > 0 && (place.column == 0 || (isFirst && continues(place.line))))
        return endOf(place.line - 1);
    return before;
}

QStringList DisplayBuffer::allLines() const
{
    QStringList all;
    all.reserve(lineCount());
    for (const Line &line : lines)
        all.append(line.text);
    return all;
}

QString DisplayBuffer::textBetween(TextPlace from, TextPlace to) const
{
    QStringList parts;
    for (int index = from.line; index <= to.line; ++index)
        parts.append(lines[index].text);
    // The end is cut first, while its column still counts from the line's beginning: columns 2 to
    // 4 of "abcdef" leave "abcd", then "cd".
    parts.back().truncate(to.column);
    parts.front().remove(0, from.column);
    return parts.join(u'\n');
}

QString DisplayBuffer::unbrokenText(TextPlace from, TextPlace to) const
{
    QString text;
    for (int index = from.line; index <= to.line; ++index) {
        if (index > from.line && !continues(index))
            text += u'\n';
        text += lines[index].text;
    }
    text.chop(lines[to.line].text.size() - to.column);
    return text.mid(from.column);
}

// The first line keeps its mark and its continues flag. Those behind it are erased or made new,
// with neither.
void DisplayBuffer::replace(TextPlace from, TextPlace to, const QString &replacement)
{
    QStringList content = splitLines(replacement);
    // Done before any line changes, because end() must still be that of the old text. If the
    // cleared part ended inside what is replaced, it now ends at the start of the replacement.
    if (from == TextPlace() && to == end())
        cleared.reset(); // a new text
    else if (cleared)
        cleared = placeAfterChange(*cleared, from, to, placeBehind(from, content.join(u'\n'))).value_or(from);
    // The rest of the last line is saved before the first is cut, since both may be the same line.
    content.back() += lines[to.line].text.mid(to.column);
    Line &first = changing(from.line, from.column);
    first.text.truncate(from.column);
    first.text += content.takeFirst();
    const auto next = lines.erase(lines.begin() + from.line + 1, lines.begin() + to.line + 1);
    auto added = lines.insert(next, content.size(), {});
    for (const QString &text : content)
        (added++)->text = text;
}

void DisplayBuffer::setMark(int line, char16_t mark)
{
    // A new mark counts as a change at the end of the text, because the last row may have to wrap
    // differently. Setting the same mark again costs no layout.
    if (lines[line].mark != mark)
        changing(line, lines[line].text.size()).mark = mark;
}

void DisplayBuffer::setWrapping(const RowMeasure &rowMeasure)
{
    if (measure == rowMeasure)
        return;
    measure = rowMeasure;
    fontHeight = QFontInfo(measure.font).pixelSize();
    firstChanged = 0;
    for (Line &line : lines)
        line.unchanged = 0;
}

int DisplayBuffer::rowCount() const
{
    layOutChanges();
    return lines.back().firstRow + lines.back().rowCount();
}

int DisplayBuffer::rowAt(TextPlace place) const
{
    layOutChanges();
    const Line &line = lines[place.line];
    // A place on a break belongs to the row that begins there: with breaks at 10 and 20, column 10
    // lies in the second row.
    const auto next = std::upper_bound(line.breaks.begin(), line.breaks.end(), place.column);
    return line.firstRow + static_cast<int>(next - line.breaks.begin());
}

QString DisplayBuffer::row(int index) const
{
    if (index < 0 || index >= rowCount())
        return {};
    const Line &line = lineOf(index);
    const int part = index - line.firstRow;
    const qsizetype start = line.startOf(part);
    return part + 1 == line.rowCount() ? line.shown(start)
                                       : line.text.mid(start, line.startOf(part + 1) - start);
}

int DisplayBuffer::clearedRows() const
{
    return cleared ? rowBehind(*cleared) : 0;
}

TextPlace DisplayBuffer::placeOfRow(int row) const
{
    if (row >= rowCount())
        return end();
    const Line &line = lineOf(std::max(0, row));
    return {static_cast<int>(&line - lines.data()), line.startOf(std::max(0, row) - line.firstRow)};
}

CodeState DisplayBuffer::codesAt(int row) const
{
    row = std::clamp(row, 0, rowCount());
    const Line &line = lineOf(row);
    const int part = row - line.firstRow;
    const qsizetype length = part < line.rowCount() ? line.startOf(part) : line.text.size();
    return stateAfter(QStringView(line.text).left(length), line.codes);
}

const DisplayBuffer::Line &DisplayBuffer::lineOf(int row) const
{
    // Needs a finished layout and a row from 0 on; as the first line begins at row 0, there is one
    // to step back to. With first rows 0, 1 and 4, row 3 is in the second line.
    const auto next = std::upper_bound(lines.begin(), lines.end(), row,
                                       [](int index, const Line &line) { return index < line.firstRow; });
    return *std::prev(next);
}

/// Every change of a line goes through here first.
DisplayBuffer::Line &DisplayBuffer::changing(int index, qsizetype column)
{
    firstChanged = std::min(firstChanged, index);
    Line &line = lines[index];
    line.unchanged = std::min(line.unchanged, column);
    return line;
}

void DisplayBuffer::layOutChanges() const
{
    for (; firstChanged < lineCount(); ++firstChanged) {
        Line &line = lines[firstChanged];
        // A line that is laid out has this set to one more than its length and isn't wrapped
        // again. Its first row and codes may still shift with the line before it.
        if (line.unchanged <= line.text.size())
            wrap(line);
        if (firstChanged > 0) {
            const Line &before = lines[firstChanged - 1];
            line.firstRow = before.firstRow + before.rowCount();
            line.codes = stateAfter(before.text, before.codes);
        }
    }
}

void DisplayBuffer::wrap(Line &line) const
{
    // A row may have ended where it did because of the word that follows it, so the row in front of the
    // changed one is laid out again too. Those before it stand.
    const auto changed = std::upper_bound(line.breaks.begin(), line.breaks.end(), line.unchanged);
    // With breaks at 10, 20 and 30 and a change at 25, only the 10 stays, and measuring starts
    // from there.
    line.breaks.resize(std::max<qsizetype>(0, changed - line.breaks.begin() - 1));
    line.unchanged = line.text.size() + 1;

    const qsizetype start = line.breaks.empty() ? 0 : line.breaks.back();
    const QString text = line.shown(start);
    if (fitsForCertain(text, fontHeight, measure.length))
        return;
    for (const qsizetype rowStart : rowBreaks(text, measure))
        line.breaks.push_back(start + rowStart);
}
