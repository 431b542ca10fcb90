/*
 * Draws a laid-out column piece by piece, using the font's vertical glyph for a character where
 * there is one and moving or turning the ordinary glyph by hand where there isn't. paintColumn()
 * makes one painter for the whole column and hands it the pieces in order. Turned pieces are drawn
 * as a rotated string; the others are centred in their square, as a single glyph if possible, else
 * as text.
 */
#include "display/ColumnPainter.h"

#include "display/VerticalForms.h"

#include <QFontMetricsF>
#include <QGlyphRun>
#include <QTextLayout>

#include <algorithm>

namespace {

/// Japanese characters stand in a square whose lower edge is this part of it below the baseline.
constexpr qreal belowBaseline = 0.12;

/// What to do with characters for which the font has no vertical form.
constexpr QStringView turnedCharacters =
    u"ー－〜～―‐–—…‥｜＝：；（）「」『』［］｛｝【】〈〉《》〔〕〝〟＜＞≪≫→←↑↓⇒⇔";
constexpr QStringView cornerMarks = u"、。，．";
constexpr QStringView smallKana = u"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

class ColumnPainter
{
public:
    // The font's size must be set in pixels: pixelSize() is -1 for one sized in points. A square
    // of 50 puts the baseline 44 below its top.
    ColumnPainter(QPainter &columnPainter, const QFont &columnFont)
        : painter(columnPainter),
          font(columnFont),
          square(columnFont.pixelSize()),
          baseline(square * (1 - belowBaseline))
    {
        painter.setFont(font);
    }

    void paint(const ColumnPiece &piece)
    {
        // Each piece moves and turns the painter for itself, and the next top counts from the
        // column's origin again.
        painter.save();
        painter.translate(0, piece.top);
        if (piece.stand == Stand::Turned) {
            // After the turn x runs down the column and y to the left.
            painter.rotate(90);
            painter.drawText(QPointF(0, baseline), piece.text);
        } else {
            painter.translate(-square / 2, 0);
            if (piece.stand == Stand::Beside || !paintGlyph(piece.text))
                paintCentred(piece.text);
        }
        painter.restore();
    }

private:
    void paintCentred(const QString &text)
    {
        const qreal width = QFontMetricsF(font).horizontalAdvance(text);
        // Text is squeezed but never stretched: a width of 60 in a square of 40 is scaled by 2/3.
        if (width > square)
            painter.scale(square / width, 1);
        painter.drawText(QPointF(-width / 2, baseline), text);
    }

    /// False when the text is more than one glyph.
    bool paintGlyph(const QString &character)
    {
        QTextLayout layout(character, font);
        layout.beginLayout();
        layout.createLine();
        layout.endLayout();
        const QList<QGlyphRun> runs = layout.glyphRuns();
        // Leaves before the painter is moved, so that paintCentred() starts from the same origin.
        if (runs.size() != 1 || runs[0].glyphIndexes().size() != 1)
            return false;

        QGlyphRun run = runs[0];
        const QRawFont glyphFont = run.rawFont();
        // Written for a long vowel, the minus sign turns like one; fonts leave it lying.
        const quint32 form = character == u"－" ? 0 : formsOf(glyphFont).of(run.glyphIndexes()[0]);
        if (form)
            run.setGlyphIndexes({form});
        const qreal width = glyphFont.advancesForGlyphIndexes(run.glyphIndexes())[0].x();
        if (!form)
            placeByHand(character, width);
        run.setPositions({QPointF(-width / 2, baseline)});
        painter.drawGlyphRun(QPointF(), run);
        return true;
    }

    void placeByHand(const QString &character, qreal width)
    {
        // Turns about the middle of the square, so that the character stays inside it.
        if (turnedCharacters.contains(character)) {
            painter.translate(0, square / 2);
            painter.rotate(90);
            painter.translate(0, -square / 2);
        } else if (cornerMarks.contains(character)) {
            // From the lower left, where horizontal writing has them, to the upper right.
            painter.translate(width / 2 + square * 0.1, -square * 0.6);
        } else if (smallKana.contains(character)) {
            painter.translate(square * 0.1, -square * 0.1);
        }
    }

    const VerticalForms &formsOf(const QRawFont &glyphFont)
    {
        // The reference is good only until the next insertion.
        const QString name = glyphFont.familyName() + glyphFont.styleName();
        const auto known = forms.constFind(name);
        return known != forms.constEnd() ? *known : *forms.insert(name, VerticalForms(glyphFont));
    }

    QPainter &painter;
    const QFont &font;
    qreal square;
    qreal baseline;
    QHash<QString, VerticalForms> forms;
};

} // namespace

void paintColumn(QPainter &painter, const std::vector<ColumnPiece> &column, const QFont &font)
{
    ColumnPainter columnPainter(painter, font);
    for (const ColumnPiece &piece : column)
        columnPainter.paint(piece);
}
