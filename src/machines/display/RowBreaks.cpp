/*
 * Finds where a line must be cut to fit the display. rowBreaks() picks the way: horizontal rows
 * are wrapped by QTextLayout, columns by a search for the longest fit. With codes in a horizontal
 * line, the breaks are found in the visible text alone and then mapped back to places in the line.
 */
#include "display/RowBreaks.h"

#include "display/ColumnLayout.h"
#include "display/RowLayout.h"
#include "text/DisplayCodes.h"

#include <QTextBoundaryFinder>
#include <QTextLayout>

#include <algorithm>

namespace {

/// The characters of a line that take room in its row.
struct VisibleText
{
    QString text;
    std::vector<qsizetype> starts; ///< for each, where a row that begins with it begins in the line
};

// Each start is the place behind the last visible character. If a stands at 0 and b at 4, with
// codes between them, starts is {0, 1}, so a row that begins with b takes the codes along.
VisibleText visibleText(const QString &line, const RowMeasure &measure)
{
    VisibleText visible;
    CodeState state;
    qsizetype start = 0;
    for (const CodedPiece &piece : readDisplayCodes(line, state.pending)) {
        if (piece.code)
            state.apply(piece.code);
        if (state.ruby && measure.ruby)
            continue;
        // By reference, because the address of the character gives its place in the line.
        for (const QChar &character : piece.text) {
            visible.text += character;
            visible.starts.push_back(start);
            start = &character + 1 - line.constData();
        }
    }
    return visible;
}

std::vector<qsizetype> horizontalBreaks(const QString &text, const RowMeasure &measure)
{
    QTextLayout layout(text, measure.font);
    QTextOption option;
    option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    layout.setTextOption(option);
    std::vector<qsizetype> breaks;
    layout.beginLayout();
    for (QTextLine row = layout.createLine(); row.isValid(); row = layout.createLine()) {
        row.setLineWidth(measure.length);
        if (row.textStart() > 0)
            breaks.push_back(row.textStart());
    }
    layout.endLayout();
    return breaks;
}

/// How many characters from a place on fit into one column, at least one.
qsizetype columnCapacity(const QString &text, qsizetype start, const RowMeasure &measure)
{
    // No column takes more than this, as hardly a character is narrower than a quarter of a square.
    const qsizetype most = 4 * qsizetype(measure.length) / std::max(1, measure.font.pixelSize()) + 1;
    // Halves the gap between a length that fits and one that is too long. With 10 characters left
    // and a higher limit, tooMany is 11 and 6 is tried first. The 1 is never measured, so even a
    // tiny column takes something.
    qsizetype fits = 1;
    for (qsizetype tooMany = std::min(most, text.size() - start) + 1; tooMany - fits > 1;) {
        const qsizetype tried = (fits + tooMany) / 2;
        (columnLength(text.mid(start, tried), measure.font) <= measure.length ? fits : tooMany) = tried;
    }
    return fits;
}

std::vector<qsizetype> verticalBreaks(const QString &text, const RowMeasure &measure)
{
    QTextBoundaryFinder places(QTextBoundaryFinder::Line, text);
    QTextBoundaryFinder characters(QTextBoundaryFinder::Grapheme, text);
    std::vector<qsizetype> breaks;
    for (qsizetype start = 0;;) {
        const qsizetype end = start + columnCapacity(text, start, measure);
        if (end >= text.size())
            return breaks;
        const auto lastPlace = [&](QTextBoundaryFinder &finder) {
            finder.setPosition(end);
            return finder.isAtBoundary() ? end : finder.toPreviousBoundary();
        };
        qsizetype next = lastPlace(places);
        if (next <= start)
            next = lastPlace(characters);
        // toPreviousBoundary() returns -1 when it finds nothing. The cut is then made at end, so
        // start grows in each round.
        start = next > start ? next : end;
        breaks.push_back(start);
    }
}

} // namespace

std::vector<qsizetype> rowBreaks(const QString &line, const RowMeasure &rowMeasure)
{
    if (rowMeasure.length <= 0)
        return {};
    RowMeasure measure = rowMeasure;
    // layOutRow() adjusts its font in the same way, so measuring and drawing agree.
    measure.font = rowFont(measure.font);
    if (measure.vertical)
        return verticalBreaks(line, measure);
    if (!measure.codes || !line.contains(u'`'))
        return horizontalBreaks(line, measure);
    const VisibleText visible = visibleText(line, measure);
    std::vector<qsizetype> breaks = horizontalBreaks(visible.text, measure);
    for (qsizetype &place : breaks)
        place = visible.starts[size_t(place)];
    return breaks;
}
