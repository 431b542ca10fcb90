#include "records/MarkedText.h"

namespace {

/// A row of the display as it stands in its hard line, without the mark for typing.
struct Row
{
    Row(const DisplayBuffer &text, int index) : start(text.placeOfRow(index))
    {
        const TextPlace next = text.placeOfRow(index + 1);
        const qsizetype end = next.line == start.line ? next.column : text.line(start.line).size();
        content = text.line(start.line).mid(start.column, end - start.column);
    }

    TextPlace start;
    QString content;
};

QString plain(const QString &text)
{
    return withoutCodes(readingsInBrackets(text));
}

} // namespace

QStringList quotation(const DisplayBuffer &text, const MarkedText &marked)
{
    QStringList lines;
    for (int index = marked.firstRow; index <= marked.lastRow; ++index) {
        QString row = Row(text, index).content;
        if (index == marked.lastRow)
            row.truncate(marked.endColumn);
        lines += plain(index == marked.firstRow ? row.mid(marked.firstColumn) : row);
    }
    return lines;
}

MarkedLines markedLines(const DisplayBuffer &text, const MarkedText &marked, const QString &colourCode)
{
    MarkedLines result{text.placeOfRow(marked.firstRow).line, text.placeOfRow(marked.lastRow).line, {}};
    QStringList lines = text.allLines().mid(result.first, result.last - result.first + 1);
    for (int index = marked.lastRow; index >= marked.firstRow; --index) {
        const Row row(text, index);
        const qsizetype from = index == marked.firstRow ? marked.firstColumn : 0;
        const qsizetype to = index == marked.lastRow ? marked.endColumn : row.content.size();
        QString changed = readingsInBrackets(row.content.left(from));
        if (index == marked.firstRow)
            changed += colourCode;
        changed += plain(row.content.mid(from, to - from));
        if (index == marked.lastRow && !colourCode.isEmpty())
            changed += QLatin1StringView("`0");
        changed += readingsInBrackets(row.content.mid(to));
        lines[row.start.line - result.first].replace(row.start.column, row.content.size(), changed);
    }
    const QString before = text.textBetween({result.first, 0}, text.endOf(result.last));
    const CodeState start = text.codesAt(text.rowAt({result.first, 0}));
    const char colour = stateAfter(before, start).colour;
    result.text = lines.join(u'\n');
    if (stateAfter(result.text, start).colour != colour)
        result.text += u'`' + QString(QLatin1Char(colour));
    return result;
}
