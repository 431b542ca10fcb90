/*
 * Edits single fields of the comma-separated format lines that script slides are made with. Apart
 * from the direction, which is a flag, nothing records what was chosen: later calls read from the
 * lines themselves which text size is set and whether readings show. Places depend on size,
 * direction and page width together, so changing one of these can move the first line or the
 * readings too.
 */
#include "slides/ScriptPresets.h"

#include <algorithm>

namespace {

using enum LineField;

// Also the mark of hidden readings: showsReadings looks for this very text, so any other value
// counts as visible.
const QString outOfSight = QStringLiteral("-100");

/// What goes with each text size: the size of its readings, how far they are from the text, and how far the
/// first line stays from the edge of the slide.
struct TextSize
{
    int points, ruby, rubyDistance, rowEdge, columnEdge, edgeWithoutReadings;
};
constexpr TextSize textSizes[] = {{36, 18, 20, 20, 22, 1}, {48, 24, 25, 25, 28, 2}, {60, 30, 36, 36, 40, 4}};

void setPage(ScriptFormats &formats, SlideFields<PageField>::Texts texts)
{
    formats.defaults.page = SlideFields<PageField>(formats.defaults.page).set(texts).evenLine();
}

void set(QString &format, SlideFields<LineField>::Texts texts)
{
    format = SlideFields<LineField>(format).set(texts).evenLine();
}

QString field(const QString &format, LineField field)
{
    return SlideFields<LineField>(format)[field];
}

/// Nothing for a size that no preset has.
const TextSize *sizeOf(const QString &format, int TextSize::*points)
{
    // The member pointer names the column to search: "18" under ruby gives the row of 36 points.
    // Texts are compared, and "40" gives null, which callers have to check.
    const QString size = field(format, FontSize);
    const auto found = std::find_if(std::begin(textSizes), std::end(textSizes), [&](const TextSize &each) {
        return size == QString::number(each.*points);
    });
    return found == std::end(textSizes) ? nullptr : found;
}

bool showsReadings(const ScriptFormats &formats)
{
    // Rows hide their readings by LineY, columns by LineX, so both are tested.
    const QString &ruby = formats.defaults.rubyLine;
    return field(ruby, LineX) != outOfSight && field(ruby, LineY) != outOfSight;
}

void placeReadings(ScriptFormats &formats, int distance)
{
    if (formats.joinsBelow)
        set(formats.defaults.rubyLine, {{LineX, QStringLiteral("o%1").arg(distance)}});
    else
        set(formats.defaults.rubyLine, {{LineY, QStringLiteral("o-%1").arg(distance)}});
}

/// Columns begin at the right edge of the slide.
void placeFirstColumn(ScriptFormats &formats, const TextSize &size)
{
    bool isNumber = false;
    // On a page 640 wide, 36 points with readings put the column at 640 - 22 = 618, without them
    // at 639. A width that is no number leaves the line as it was.
    const int width = SlideFields<PageField>(formats.defaults.page)[PageField::WindowWidth].toInt(&isNumber);
    const int edge = showsReadings(formats) ? size.columnEdge : size.edgeWithoutReadings;
    if (isNumber)
        set(formats.defaults.firstLine, {{LineX, QString::number(width - edge)}});
}

} // namespace

ScriptFormats initialFormats()
{
    ScriptFormats formats;
    // These agree with the row of 36 points in textSizes: readings of 18 points, 20 above the
    // text, and the first row at 20. They have to change together.
    formats.defaults = {.page = QStringLiteral(",clWhite,,0,0,640,480,,,"),
                        .firstLine = QStringLiteral(",20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック"),
                        .addedLine = QStringLiteral(",20,r1.5,36,clBlack,c,c,,,,"),
                        .rubyLine = QStringLiteral(",o0,o-20,18,,c,c,,,,"),
                        .separator = QStringLiteral("/")};
    constexpr std::array colours = {255, 16711680, 65535, 16777215, 32768, 4227327, 16776960, 16711935};
    for (size_t i = 0; i < colours.size(); ++i)
        formats.symbols[i] = {QString::number(colours[i]), QStringLiteral("36")};
    return formats;
}

void setResolution(ScriptFormats &formats, QSize screen)
{
    const SlideDefaults initial = initialFormats().defaults;
    SlideDefaults &defaults = formats.defaults;
    // The page has to be restored before setPage, or 640 by 480 would come back. Separator and
    // symbols stay as they are.
    defaults.page = initial.page;
    defaults.firstLine = initial.firstLine;
    defaults.addedLine = initial.addedLine;
    defaults.rubyLine = initial.rubyLine;
    formats.joinsBelow = false;
    setPage(formats, {{PageField::WindowWidth, QString::number(screen.width())},
                      {PageField::WindowHeight, QString::number(screen.height())}});
}

void setBackground(ScriptFormats &formats, const QString &colour)
{
    setPage(formats, {{PageField::EraseMode, colour}});
}

void setTextColour(ScriptFormats &formats, const QString &colour)
{
    for (QString *format : {&formats.defaults.firstLine, &formats.defaults.addedLine})
        set(*format, {{FontColor, colour}});
}

void setTextSize(ScriptFormats &formats, int points)
{
    // The search stops one row early, so a size that the table lacks gives the last row, 60
    // points, and never a pointer past the array.
    const TextSize &size = *std::find_if(std::begin(textSizes), std::end(textSizes) - 1,
                                         [points](const TextSize &each) { return each.points == points; });
    const QString text = QString::number(size.points);
    // Sizes are written even while readings are hidden, since setCaptionKind looks up the distance
    // by the ruby size when they return.
    for (ScriptFormats::Symbol &symbol : formats.symbols)
        symbol.fontSize = text;
    set(formats.defaults.rubyLine, {{FontSize, QString::number(size.ruby)}});
    for (QString *format : {&formats.defaults.firstLine, &formats.defaults.addedLine})
        set(*format, {{FontSize, text}});
    // placeReadings would overwrite the -100 and bring hidden readings into sight.
    if (!showsReadings(formats))
        return;
    placeReadings(formats, size.rubyDistance);
    if (formats.joinsBelow)
        placeFirstColumn(formats, size);
    else
        set(formats.defaults.firstLine, {{LineY, QString::number(size.rowEdge)}});
}

void setCaptionKind(ScriptFormats &formats, CaptionKind kind)
{
    const bool readings = kind == CaptionKind::RowsWithReadings || kind == CaptionKind::ColumnsWithReadings;
    // Has to be set before placeReadings is called, which takes the direction from here.
    formats.joinsBelow = kind == CaptionKind::ColumnsWithReadings || kind == CaptionKind::Columns;
    const QString rotation = formats.joinsBelow ? QStringLiteral("j") : QString();
    const QString fontName =
        formats.joinsBelow ? QStringLiteral("@ＭＳ Ｐゴシック") : QStringLiteral("ＭＳ Ｐゴシック");
    const QString pitch = readings ? QStringLiteral("r1.5") : QStringLiteral("r1");
    const QString edge = QStringLiteral("20");
    const QString beside = QStringLiteral("o0");

    SlideDefaults &defaults = formats.defaults;
    // Further lines copy size and colour from the first and differ in place only: with readings, x
    // 20 and y "r1.5" in rows, the other way round in columns.
    defaults.addedLine = defaults.firstLine;
    for (QString *format : {&defaults.firstLine, &defaults.addedLine, &defaults.rubyLine})
        set(*format, {{Rotation, rotation}, {FontName, fontName}});
    set(defaults.addedLine,
        {{LineX, formats.joinsBelow ? pitch : edge}, {LineY, formats.joinsBelow ? edge : pitch}});

    // "o0" also clears a -100 that the other direction left behind. From Rows to
    // ColumnsWithReadings, LineY goes from -100 to "o0", then LineX gets the distance.
    const TextSize *rubySize = sizeOf(defaults.rubyLine, &TextSize::ruby);
    set(defaults.rubyLine, {{formats.joinsBelow ? LineY : LineX, beside}});
    if (!readings)
        set(defaults.rubyLine, {{formats.joinsBelow ? LineX : LineY, outOfSight}});
    else if (rubySize)
        placeReadings(formats, rubySize->rubyDistance);

    // The ruby line has to be finished by now, because placeFirstColumn asks it whether readings
    // show. Rows begin at 0 without readings, otherwise at rowEdge, which is 25 for 48 points.
    const TextSize *size = sizeOf(defaults.firstLine, &TextSize::points);
    set(defaults.firstLine, {{formats.joinsBelow ? LineY : LineX, edge}});
    if (formats.joinsBelow && size)
        placeFirstColumn(formats, *size);
    else if (!formats.joinsBelow && !readings)
        set(defaults.firstLine, {{LineY, QStringLiteral("0")}});
    else if (!formats.joinsBelow && size)
        set(defaults.firstLine, {{LineY, QString::number(size->rowEdge)}});
}

void setPlace(ScriptFormats &formats, QSize screen, QRect twelfths)
{
    // Multiplying first loses less: 5 twelfths of 1366 are 6830 / 12 = 569, while 1366 / 12 * 5
    // would give 565.
    const auto part = [](int twelfths, int pixels) { return QString::number(twelfths * pixels / 12); };
    setPage(formats, {{PageField::WindowLeft, part(twelfths.x(), screen.width())},
                      {PageField::WindowTop, part(twelfths.y(), screen.height())},
                      {PageField::WindowWidth, part(twelfths.width(), screen.width())},
                      {PageField::WindowHeight, part(twelfths.height(), screen.height())}});
    const TextSize *size = sizeOf(formats.defaults.firstLine, &TextSize::points);
    // Columns are measured from the right edge, so a new width moves them: on half of 1920, 48
    // points with readings begin at 960 - 28 = 932.
    if (formats.joinsBelow && size)
        placeFirstColumn(formats, *size);
}
