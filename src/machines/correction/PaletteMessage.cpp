/*
 * Writes a palette line as number, comma and text, and reads it back.
 */
#include "correction/PaletteMessage.h"

QString paletteText(const PaletteLine &line)
{
    return QString::number(line.box) + u',' + line.text;
}

std::optional<PaletteLine> paletteLineFrom(const QString &text)
{
    const int box = text.isEmpty() ? 0 : text[0].digitValue();
    if (box < 1 || box > PaletteLine::boxes)
        return std::nullopt;
    // Takes everything behind the first comma, so commas in the text survive.
    return PaletteLine{box, text.section(u',', 1)};
}
