#pragma once

#include <QHash>
#include <QRawFont>

/// The shapes that a font keeps for vertical writing: turned brackets and long-vowel bars, commas and
/// small kana in the upper right of their square.
class VerticalForms
{
public:
    explicit VerticalForms(const QRawFont &font);

    /// The glyph to draw in a column, or 0 when the font has no shape of its own for it.
    quint32 of(quint32 glyph) const { return forms.value(glyph); }

private:
    QHash<quint32, quint32> forms;
};
