/*
 * Tells page lines from drawn ones by their first character, and turns a colour field into a
 * colour.
 */
#include "slides/SlidePage.h"

#include "text/Colours.h"

#include <QHash>

bool IsPageSpecLine(QStringView line)
{
    return line.startsWith(u'-');
}

std::optional<QRgb> slideColour(const QString &text)
{
    // The numbers hold red in the lowest byte, so 255 is red and 65535, red with green, is yellow.
    static const QHash<QString, int> names{{QStringLiteral("clBlack"), 0},
                                           {QStringLiteral("clRed"), 255},
                                           {QStringLiteral("clYellow"), 65535},
                                           {QStringLiteral("clWhite"), 16777215},
                                           {QStringLiteral("clBlue"), 16711680}};
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    const auto named = names.constFind(text);
    if (!isNumber && named == names.constEnd())
        return {};
    return colourFromNumber(isNumber ? number : *named).rgb();
}
