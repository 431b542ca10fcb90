/*
 * Writes the formats of a script as numbered setting lines and takes them in again. What a slide
 * pre-roll shares goes through defaultsLines and readDefaults; symbols, joining direction and
 * chosen presets go along as lines before and behind, and come back through a callback that sorts
 * them by number. Presets are only a record here: reading one changes no format.
 */
#include "slides/FormatFile.h"

namespace {

constexpr int symbolColours = 1411;
constexpr int symbolSizes = 1419;
constexpr int joinsNumber = 1501;
constexpr int symbolCount = ScriptFormats::symbolCount;

// The member pointer picks colour or size. Symbol 3 has index 2: its colour gets the number 1411 +
// 2 = 1413, its size 1419 + 2 = 1421.
QStringList symbolLines(int firstNumber, const ScriptFormats &formats, QString ScriptFormats::Symbol::*value,
                        const QString &what)
{
    QStringList lines;
    for (int i = 0; i < symbolCount; ++i)
        lines.append(settingLine(firstNumber + i, formats.symbols[i].*value,
                                 QStringLiteral("［書式記号］%1%2 ").arg(i + 1).arg(what)));
    return lines;
}

QString joinsLine(bool joinsBelow)
{
    return joinsBelow
               ? settingLine(joinsNumber, QStringLiteral("false"), QStringLiteral("「行継続の方向」縦書き"))
               : settingLine(joinsNumber, QStringLiteral("true"), QStringLiteral("「行継続の方向」横書き"));
}

// The order of the tests matters: whatever fits none of the numbers above but has a whole number
// as its value is kept as a preset.
void takeSetting(FormatFile &file, int number, const QString &value)
{
    bool isNumber = false;
    const int place = value.toInt(&isNumber);
    if (number >= symbolColours && number < symbolColours + symbolCount) {
        if (isNumber)
            file.formats.symbols[number - symbolColours].colour = value;
    } else if (number >= symbolSizes && number < symbolSizes + symbolCount) {
        file.formats.symbols[number - symbolSizes].fontSize = value;
    } else if (number == joinsNumber) {
        // The setting says that text goes on to the right, the opposite of the flag, so it is
        // turned round here and in joinsLine.
        file.formats.joinsBelow = value != u"true";
    } else if (isNumber) {
        file.presets.append({number, place});
    }
}

} // namespace

QStringList FormatFile::lines() const
{
    QStringList before;
    for (const Choice &choice : presets)
        before.append(settingLine(choice.group, QString::number(choice.place),
                                  QStringLiteral("[簡単設定]") + choice.comment));
    before << defaultsSeparator;

    QStringList behind;
    behind << symbolLines(symbolColours, formats, &ScriptFormats::Symbol::colour, QStringLiteral("色"))
           << symbolLines(symbolSizes, formats, &ScriptFormats::Symbol::fontSize,
                          QStringLiteral("フォント大きさ"))
           << defaultsSeparator << joinsLine(formats.joinsBelow) << defaultsSeparator;
    return defaultsLines(formats.defaults, before, behind);
}

// Presets are added to those already there, so a second read into the same object makes the list
// longer.
bool FormatFile::read(const QStringList &lines)
{
    const QString separator = formats.defaults.separator;
    const bool isWhole = readDefaults(lines, formats.defaults, [this](const OtherLine &line) {
        if (line.isSetting())
            takeSetting(*this, line.number.toInt(), line.value);
    });
    if (formats.defaults.separator.isEmpty()) // so it stands in files of the slide pre-roll
        formats.defaults.separator = separator;
    return isWhole;
}
