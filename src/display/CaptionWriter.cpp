#include "display/CaptionWriter.h"

#include "text/Cp932.h"

namespace {
constexpr int longestLine = 4000; // bytes
constexpr size_t undoDepth = 5;
} // namespace

void CaptionWriter::setRules(const WritingRules &newRules)
{
    rules = newRules;
    if (!untouched)
        placeMark();
}

int CaptionWriter::add(const QString &caption)
{
    // The first caption takes the last of the opening lines instead of leaving it empty above itself.
    if (untouched && rules.marks && !rules.fixedColumns)
        change(text.endOf(text.lineCount() - 2), text.end(), {});

    if (rules.fixedColumns) {
        addInColumns(caption);
        return 0;
    }
    const TextPlace start = text.end();
    const int brokenAt = breakLongLine(caption);
    write(caption);
    starts.front() = start; // an undo takes the line break back too
    return brokenAt;
}

void CaptionWriter::addInColumns(const QString &caption)
{
    const QStringList lines = splitLines(caption);
    for (qsizetype i = 0; i < lines.size(); ++i) {
        if (rules.runOn && i > 0)
            write({});
        if (rules.runOn && lines[i].isEmpty() && lines.size() > 1)
            continue;
        for (const QString &piece : wrapToColumns(lines[i], text.lastLine(), *rules.fixedColumns))
            write(piece);
    }
}

int CaptionWriter::breakLongLine(const QString &caption)
{
    bytesSinceBreak = caption.isEmpty() || !rules.runOn ? 0 : bytesSinceBreak + byteLength(caption);
    if (bytesSinceBreak <= longestLine)
        return 0;
    change(text.end(), text.end(), QStringLiteral("\n"));
    return std::exchange(bytesSinceBreak, 0);
}

void CaptionWriter::write(const QString &piece)
{
    starts.push_front(text.end());
    if (starts.size() > undoDepth)
        starts.pop_back();
    change(text.end(), text.end(), rules.runOn && !piece.isEmpty() ? piece : u'\n' + piece);
}

std::optional<QString> CaptionWriter::newest() const
{
    if (starts.empty())
        return {};
    const QString written = text.textBetween(starts.front(), text.end());
    return written.startsWith(u'\n') ? written.mid(1) : written;
}

std::optional<TakenBack> CaptionWriter::undo()
{
    const std::optional<QString> caption = newest();
    if (!caption)
        return {};
    const int bytes = byteLength(text.textBetween(starts.front(), text.end()));
    change(starts.front(), text.end(), {});
    starts.pop_front();
    return TakenBack{*caption, bytes};
}

void CaptionWriter::deleteLastCharacter()
{
    const TextPlace end = text.end();
    TextPlace from = end;
    if (end.column > 0)
        from.column -= end.column > 1 && text.lastLine().back().isLowSurrogate() ? 2 : 1;
    else if (end.line > 0)
        from = text.endOf(end.line - 1);
    replace(from, end, {});
}

void CaptionWriter::addLines(const QStringList &lines)
{
    replace(text.end(), text.end(), u'\n' + lines.join(u'\n'));
}

void CaptionWriter::setLines(const QStringList &lines)
{
    replace({}, text.end(), lines.join(u'\n'));
}

void CaptionWriter::replace(TextPlace from, TextPlace to, const QString &replacement)
{
    change(from, to, replacement);
    forgetCaptions();
    bytesSinceBreak = byteLength(text.lastLine());
}

void CaptionWriter::change(TextPlace from, TextPlace to, const QString &replacement)
{
    untouched = false;
    text.setMark(text.lineCount() - 1, 0);
    text.replace(from, to, replacement);
    placeMark();
}

void CaptionWriter::placeMark()
{
    const char16_t mark = text.lastLine().isEmpty() ? u'■' : u'◆';
    text.setMark(text.lineCount() - 1, rules.marks && rules.runOn ? mark : 0);
}
