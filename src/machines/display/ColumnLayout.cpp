#include "display/ColumnLayout.h"

#include "text/Cp932.h"

#include <QFontMetricsF>
#include <QTextBoundaryFinder>

#include <algorithm>

namespace {

constexpr bool isLatin(QChar character)
{
    return character >= u' ' && character <= u'~';
}

/// Short numbers, single letters and exclamations are read at a glance when they stand upright.
bool standsBeside(QStringView latin)
{
    const auto all = [&](auto &&test) { return std::all_of(latin.begin(), latin.end(), test); };
    return (latin.size() == 1 && latin[0].isLetter()) ||
           (latin.size() <= 2 &&
            (all([](QChar character) { return character.isDigit(); }) ||
             all([](QChar character) { return character == u'!' || character == u'?'; })));
}

/// The character as columns write it. Half-width kana have no shapes for columns: full-width ones do, with
/// their voice marks on. Quotation marks have a pair of their own there.
QString inColumns(const QString &character)
{
    if (isHalfWidthKana(character[0]))
        return character.normalized(QString::NormalizationForm_KC);
    if (character == u"“")
        return QStringLiteral("〝");
    return character == u"”" ? QStringLiteral("〟") : character;
}

/// The end of the half-width stretch that begins at a place: spaces, or words with single spaces.
qsizetype latinEnd(const QString &text, qsizetype start)
{
    qsizetype end = start;
    const bool spaces = text[start] == u' ';
    for (qsizetype i = start; i < text.size() && isLatin(text[i]); ++i) {
        if (spaces && text[i] != u' ')
            break;
        if (spaces || text[i] != u' ')
            end = i + 1;
    }
    return end;
}

/// Closing marks fill the upper half of their square and opening ones the lower half. Between two of them
/// half a square is enough.
bool closesUp(QStringView former, QStringView next)
{
    constexpr QStringView opening = u"「『（［｛【〈《〔〝";
    constexpr QStringView closing = u"」』）］｝】〉》〕〟、。，．";
    return (closing.contains(former) && (closing.contains(next) || opening.contains(next))) ||
           (opening.contains(former) && opening.contains(next));
}

} // namespace

std::vector<ColumnPiece> layOutColumn(const QString &text, const QFont &font)
{
    const QFontMetricsF metrics(font);
    const qreal square = font.pixelSize();
    QTextBoundaryFinder characters(QTextBoundaryFinder::Grapheme, text);
    std::vector<ColumnPiece> pieces;
    qreal top = 0;
    for (qsizetype start = 0, end = 0; start < text.size(); start = end) {
        ColumnPiece piece;
        if (isLatin(text[start])) {
            end = latinEnd(text, start);
            piece.text = text.sliced(start, end - start);
            piece.stand = standsBeside(piece.text) ? Stand::Beside : Stand::Turned;
        } else {
            characters.setPosition(start);
            const qsizetype next = characters.toNextBoundary();
            end = next > start ? next : text.size();
            piece.text = inColumns(text.sliced(start, end - start));
        }
        if (!pieces.empty() && closesUp(pieces.back().text, piece.text))
            top -= square / 2;
        piece.top = top;
        piece.length = piece.stand == Stand::Turned ? metrics.horizontalAdvance(piece.text) : square;
        top += piece.length;
        pieces.push_back(piece);
    }
    return pieces;
}

qreal columnLength(const QString &text, const QFont &font)
{
    const std::vector<ColumnPiece> column = layOutColumn(text, font);
    return column.empty() ? 0 : column.back().top + column.back().length;
}
